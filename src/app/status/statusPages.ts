/*
 * Turns a status route and its query into the message, and the title and button where there are
 * any; the entries share `first` for reading parameters.
 */
import type { LocationQuery } from 'vue-router'

interface Status {
  title?: string
  text: string
  /** Emphasised, between `text` and `rest`. */
  figure?: string
  rest?: string
  button?: { caption: string; to: string }
}

const toLogin = { caption: '返回登录页', to: '/Login' }

/**
 * Takes the first value of a repeated parameter. A key without a value is null in vue-router and
 * becomes undefined, so `??` defaults apply.
 */
function first(query: LocationQuery, name: string) {
  const value = query[name]
  return (Array.isArray(value) ? value[0] : value) ?? undefined
}

/** The messages of the status pages by route. */
export const statusPages: Record<string, (query: LocationQuery) => Status> = {
  '/Timeout': () => ({ text: '闲置过久，已自动登出', button: toLogin }),

  '/Offline': (query) => ({
    text: '系统维护中! 预计 ',
    figure: first(query, 'EndTime'),
    rest: ' 维护完毕!',
    button: toLogin,
  }),

  '/LinkFailure': () => ({ text: '注册链接已失效，\n请联系代理获取新的注册链接' }),

  '/IPRestricted': () => ({ text: '您的IP区域无法登入' }),

  '/ErrorMsg': (query) => {
    // A missing `Msg` gets this default, while an empty one passes `??` and gets the next line's.
    const message = first(query, 'Msg') ?? '伺服器发生错误，造成您的不便敬请见谅！'
    const text = message || '服务器发生错误，请稍后再试!'
    if (first(query, 'HideBackBtn')) return { text, title: first(query, 'Title') ?? '伺服器维护中' }
    return { text, button: { caption: '返回首页', to: '/' } }
  },
}
