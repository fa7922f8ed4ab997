import { onMounted, reactive, watch } from 'vue'
import { GraphicsCaptchaResult } from '@/core/constants'
import { latest, postForm } from '@/core/server/request'

const graphicsCaptchaResultMsg: Record<number, string> = {
  [GraphicsCaptchaResult.REUSE]: '重复验证，请刷新',
  [GraphicsCaptchaResult.EXPIRED]: '验证码过期，请刷新',
  [GraphicsCaptchaResult.DECRYPT_ERROR]: '资料解码失败',
  [GraphicsCaptchaResult.DATA_EMPTY]: '验证资料为输入',
  [GraphicsCaptchaResult.SIGNATURE_ERROR]: '签证内容错误',
}

export function graphicsCaptchaResult(value: number) {
  return graphicsCaptchaResultMsg[value] ?? '验证码错误'
}

/** A captcha: the player types the characters of a picture. */
export function useGraphicsCaptcha() {
  /** Sent as a whole with the requests that it protects. */
  const graphicsCaptcha = reactive({
    /** The server's token for the current picture. */
    Data: '',
    /** What the player typed. */
    Code: '',
    ImageBase64: '',
    ErrorMsg: '',
  })
  const newest = latest()

  function graphicsCaptchaClearError() {
    graphicsCaptcha.ErrorMsg = ''
  }

  function graphicsCaptchaResultError(value: number) {
    graphicsCaptcha.ErrorMsg = graphicsCaptchaResult(value)
  }

  /** If this fails, the field has no picture until the player requests another one. */
  async function updateGraphicsCaptcha() {
    Object.assign(graphicsCaptcha, { Data: '', Code: '', ImageBase64: '', ErrorMsg: '' })
    try {
      const created = await newest(
        postForm<{ ImageBase64Str: string; Data: string }>('/api/GraphicsCaptcha/Create'),
      )
      if (!created) return
      graphicsCaptcha.ImageBase64 = created.ImageBase64Str
      graphicsCaptcha.Data = created.Data
    } catch (error) {
      console.error(error)
    }
  }

  watch(() => graphicsCaptcha.Code, graphicsCaptchaClearError)
  onMounted(updateGraphicsCaptcha)

  return {
    graphicsCaptcha,
    updateGraphicsCaptcha,
    graphicsCaptchaClearError,
    graphicsCaptchaResultError,
  }
}
