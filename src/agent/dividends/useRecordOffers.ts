/*
 * Fills a reactive object with three server settings that dividend records need. Each setting
 * names its store, its key and how to ask for it, and a stored value spares the request. They are
 * fetched one after the other, and each becomes visible in the returned object as soon as it is
 * known.
 */
import { reactive } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { latest } from '@/core/server/request'
import { tellStatus } from '@/ui/forms/tellFailure'
import { tryAskServer } from '../askServer'

const { local, temp, keys } = AppStorage

/** The server's settings for dividend records, loaded once per login. */
const sources = {
  DividendRecordState: {
    store: local,
    key: keys.DIVIDENDRECORD_STATE,
    ask: () => tryAskServer<{ State: number; Name: string }[]>('/api/DividendRecord/GetDividendRecordStates'),
  },
  /** Only wide screens use this one and the next. */
  ContractType: {
    store: temp,
    key: keys.CONTRACT_TYPE,
    ask: () => tryAskServer<unknown[]>('/api/Contract/GetContractTypes'),
  },
  AllowPayDividendOutOfPlatform: {
    store: local,
    key: keys.ALLOW_PAY_DIVIDEND_OUT_OF_PLATFORM,
    // Takes the flag out of its reply, so the plain boolean is stored; with no reply it is
    // undefined.
    async ask() {
      const path = '/api/DividendRecord/GetAllowPayDividendOutOfPlatform'
      return (await tryAskServer<{ AllowPayDividendOutOfPlatform: boolean }>(path))
        ?.AllowPayDividendOutOfPlatform
    },
  },
}

/**
 * Derived from the `ask` functions, so a new source gets its type in the offers without a second
 * declaration.
 */
type Offers = { [Name in keyof typeof sources]: Awaited<ReturnType<(typeof sources)[Name]['ask']>> }

export function useRecordOffers() {
  const offers = reactive<Partial<Offers>>({})
  const newest = latest()

  async function load() {
    for (const [name, { store, key, ask }] of Object.entries(sources)) {
      // `??` lets a stored `false` or empty list count as known; only null or undefined leads to a
      // request.
      const known = store.get(key) ?? (await newest<unknown>(ask()))
      // Ends the whole loop, not just this round: if the contract types don't come, the payment
      // flag after them isn't looked up either.
      if (known === undefined) return
      store.set(key, known)
      Object.assign(offers, { [name]: known })
    }
  }
  // Not awaited: the caller gets the still empty object at once and sees the values arrive.
  load().catch(tellStatus)

  return offers
}
