import { AppStorage } from '@/core/device/storage'

// the app loads this when it starts
AppStorage.session.set(AppStorage.keys.FINANCIAL_DAY_DELIMITATION, 7)
