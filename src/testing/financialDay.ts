import { AppStorage } from '@/core/device/storage'

// the app has asked for it at its start
AppStorage.session.set(AppStorage.keys.FINANCIAL_DAY_DELIMITATION, 7)
