import { onBeforeUnmount, onMounted, reactive, shallowReactive } from 'vue'
import { shieldContent } from '../shieldContent'

export interface DialogOptions {
  title: string
  cancelStr: string
  confirmStr: string
  /** A class of the kit for the text of `warning`. */
  textClass?: string
  /** Seconds before the dialog closes itself, -1 for never. */
  autoHideLength: number
  /** The default of `autoHideLength` for `warning`. */
  warningAutoHideLength: number
  /** Marks a message that needs no attention: a tap outside closes it early. */
  isPassing?: boolean
}

export interface DialogProps {
  name: string
  /** A click on the mask closes the dialog. */
  backdropClose?: boolean
  /** Ignores Escape and the phone's back button, for example until there was time to read the text. */
  mustStay?: boolean
}

type DialogEvent = 'confirm' | 'cancel' | 'close'

/** The pending answer of an open dialog; code that handles the dialog's buttons may settle it. */
export interface Opening extends Promise<DialogEvent> {
  resolve(event: DialogEvent): void
  reject(reason: unknown): void
}

const defaults: DialogOptions = {
  title: '温馨提示',
  cancelStr: '取消',
  confirmStr: '确定',
  autoHideLength: -1,
  warningAutoHideLength: 3,
}

function newOpening(): Opening {
  let settle!: Pick<Opening, 'resolve' | 'reject'>
  const answer = new Promise<DialogEvent>((resolve, reject) => {
    settle = { resolve, reject }
  })
  return Object.assign(answer, settle)
}

/** Milliseconds during which a tap was probably aimed at what the dialog now covers. */
const SEEN_AFTER = 600

const openDialogs = shallowReactive(new Set<Dialog>())

function measureScrollbar() {
  const box = document.createElement('div')
  box.style.cssText = 'position:absolute;visibility:hidden;width:100px;overflow:scroll'
  document.body.append(box)
  const width = box.offsetWidth - box.clientWidth
  box.remove()
  return width
}

let scrollbarWidth: number | undefined

/** Stops the page from scrolling while a dialog is open; the padding replaces the scroll bar, to avoid a shift. */
function holdPage() {
  const isHeld = openDialogs.size > 0
  if (isHeld) scrollbarWidth ??= measureScrollbar()
  document.body.classList.toggle('v-dialog-show', isHeld)
  document.body.style.paddingRight = isHeld ? `${scrollbarWidth}px` : ''
}

/** A named dialog, open or closed. */
class Dialog {
  isOpen = false
  data: Record<string, unknown> = {}
  options: DialogOptions
  /** The remaining seconds, or -1 without a countdown. */
  countdown = -1

  private openedAt = 0
  private answer?: Opening
  private timer?: ReturnType<typeof setTimeout>

  constructor(
    readonly name: string,
    readonly defOptions: DialogOptions,
    private readonly props: DialogProps,
  ) {
    this.options = defOptions
  }

  /** Opens the dialog. If it was open already, the earlier caller gets the answer "close". */
  show(data: Record<string, unknown> = {}, options: Partial<DialogOptions> = {}) {
    this.answer?.resolve('close')
    this.answer = newOpening()
    this.data = data
    this.options = { ...this.defOptions, ...options }
    this.isOpen = true
    this.openedAt = Date.now()
    openDialogs.add(this)
    holdPage()
    this.startCountdown()
    return this.answer
  }

  /** Appends a text to the message that is open; both callers are answered together. */
  add(text: string, { isPassing, ...options }: Partial<DialogOptions>) {
    const { message } = this.data
    // only the latest passing message matters, such as the end of an issue
    if (isPassing) this.data.news = text
    else if (!String(message).includes(text)) this.data.message = `${message}<br>${text}`
    // a message that waits for the player keeps waiting
    if (this.countdown >= 0) {
      Object.assign(this.options, { isPassing: false }, options)
      this.startCountdown()
    }
    return this.answer
  }

  startCountdown() {
    clearTimeout(this.timer)
    this.countdown = Math.max(this.options.autoHideLength, -1)
    if (this.countdown >= 0) this.timer = setTimeout(() => this.tick(), 1000)
  }

  /** Answers the caller and closes the dialog. */
  emit(event: DialogEvent) {
    const { answer } = this
    this.answer = undefined
    clearTimeout(this.timer)
    this.countdown = -1
    this.isOpen = false
    openDialogs.delete(this)
    holdPage()
    answer?.resolve(event)
  }

  hide() {
    this.emit('close')
  }

  backdropClick() {
    const isPassing = this.options.isPassing && this.countdown >= 0
    if (this.props.backdropClose || (isPassing && this.isSeen)) this.hide()
  }

  /** Closes the dialog on Escape or the phone's back button. */
  dismiss() {
    if (!this.props.mustStay) this.hide()
  }

  /** Whether the dialog has been visible long enough for a tap to be meant for it. */
  get isSeen() {
    return Date.now() - this.openedAt > SEEN_AFTER
  }

  /** Whether this is the topmost dialog, which handles the keyboard. */
  get isOnTop() {
    return [...openDialogs].pop() === this
  }

  private tick() {
    if (--this.countdown >= 0) {
      this.timer = setTimeout(() => this.tick(), 1000)
      return
    }
    this.hide()
    // the player may be about to tap its button
    shieldContent()
  }
}

const dialogs = new Map<string, Dialog>()

/** Registers a component's dialog under its name while the component is mounted. */
export function useDialog(props: DialogProps, options: Partial<DialogOptions> = {}) {
  const dialog = reactive(new Dialog(props.name, { ...defaults, ...options }, props)) as Dialog

  onMounted(() => {
    if (dialogs.has(props.name)) console.error('[dialog] duplicate dialog name', props.name)
    else dialogs.set(props.name, dialog)
  })
  onBeforeUnmount(() => {
    if (dialog.isOpen) dialog.hide()
    if (dialogs.get(props.name) === dialog) dialogs.delete(props.name)
  })
  return dialog
}

function find(name: string) {
  const dialog = dialogs.get(name)
  if (!dialog) throw new Error(`the page holds no dialog "${name}"`)
  return dialog
}

/** Opens and closes all messages, questions and other dialogs. */
export const $dialog = {
  get: (name: string) => dialogs.get(name),

  /** Opens a mounted dialog and resolves with how the player closed it. */
  open: (name: string, data?: Record<string, unknown>, options?: Partial<DialogOptions>) =>
    find(name).show(data, options),

  /** Whether any dialog is open. */
  isAnyOpen: () => openDialogs.size > 0,

  close(name: string) {
    const dialog = dialogs.get(name)
    if (dialog?.isOpen) dialog.hide()
  },

  /**
   * Handles the phone's back button: closes the topmost dialog and returns whether there was one. A dialog that has
   * only just opened stays, because the button was meant for what it covers.
   */
  dismissTop() {
    const top = [...openDialogs].pop()
    if (top?.isSeen) top.dismiss()
    return !!top
  },

  /**
   * Closes the questions and forms of a page that is left, so that none of them acts afterwards. A message stays
   * open until it is read, since it may explain why the page was left.
   */
  leavePage() {
    for (const dialog of [...openDialogs]) if (dialog.name !== 'warning') dialog.hide()
  },

  /**
   * Shows a message that closes itself after a while; `code` is the status of a failed request. If a message is open
   * already, the text is appended to it.
   */
  async warning(message: string, options: Partial<DialogOptions> = {}, code?: number | string) {
    const dialog = find('warning')
    const text = code == null ? message : `${message}(${code})`
    const { warningAutoHideLength: autoHideLength } = dialog.defOptions
    await (dialog.isOpen
      ? dialog.add(text, options)
      : dialog.show({ message: text }, { autoHideLength, ...options }))
    return { dialog }
  },

  /** Closes a message that no longer holds, unless more has been said since. */
  takeBack(...messages: string[]) {
    const dialog = dialogs.get('warning')
    if (dialog?.isOpen && messages.includes(String(dialog.data.message))) dialog.hide()
  },

  /** Asks a question; `state` is true only if the player confirms. */
  async confirm(message: string, options?: Partial<DialogOptions>) {
    const dialog = find('confirm')
    const event = await dialog.show({ message }, options)
    return { dialog, state: event === 'confirm' }
  },
}
