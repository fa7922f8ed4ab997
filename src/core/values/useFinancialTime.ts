import { ref } from 'vue'
import { DateHelper } from './dates'

/** The time at which business days begin, for display. Updates when the server has answered. */
export function useFinancialTime() {
  const time = ref(DateHelper.getFinancialTimeStr())
  DateHelper.loadFinancialDayDelimitation().then(() => {
    time.value = DateHelper.getFinancialTimeStr()
  })
  return time
}
