import { ref } from 'vue'
import { DateHelper } from './dates'

/** When business days begin, as a text to show, which may have to wait for the server. */
export function useFinancialTime() {
  const time = ref(DateHelper.getFinancialTimeStr())
  DateHelper.loadFinancialDayDelimitation().then(() => {
    time.value = DateHelper.getFinancialTimeStr()
  })
  return time
}
