import { DeviceInfo } from '@/core/device/deviceInfo'

const formats = '支持常见的各种单式格式，间隔符如：空格 回车 逗号 分号'

/** The text before the format example in the field of every typed play. */
export const textRulePrefix = DeviceInfo.isMobile
  ? formats
  : [
      `说明：1、${formats}`,
      '2、上传文件后缀必须是.txt或.csv格式',
      '3、文件较大时会导致上传时间较长，请耐心等待！',
    ].join('\n          ')

export const betMessages = {
  CartAddCheckDantiao: '是否确定投注?',
  RemoveInputTextNormal: '没有重复及错误号码',
  CartAddcheckMilliMode: '选用分和厘模式会产生误差 是否确定投注?',
}
