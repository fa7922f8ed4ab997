import { onBeforeUnmount, onMounted, reactive } from 'vue'

export interface DialogOptions {
  title: string
  cancelStr: string
  confirmStr: string
  /** What the text of `warning` looks like, in a class of the kit. */
  textClass?: string
  /** Seconds of countdown before the dialog closes itself, -1 for none. */
  autoHideLength: number
  /** The countdown of `warning` when the caller gives none. */
  warningAutoHideLength: number
  /** For news that need no answer: a tap beside a dialog that closes itself closes it at once. */
  isPassing?: boolean
}

export interface DialogProps {
  name: string
  /** A click on the mask closes the dialog. */
  backdropClose?: boolean
  /** Only the dialog's own buttons close it, such as while there was no time to read it. */
  mustStay?: boolean
}

type DialogEvent = 'confirm' | 'cancel' | 'close'

/** The pending answer to one opening; whoever handles the dialog's buttons may settle it. */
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

/** Milliseconds in which a tap was still meant for what the dialog covers. */
const HASTE = 600

const openDialogs = new Set<Dialog>()

function measureScrollbar() {
  const box = document.createElement('div')
  box.style.cssText = 'position:absolute;visibility:hidden;width:100px;overflow:scroll'
  document.body.append(box)
  const width = box.offsetWidth - box.clientWidth
  box.remove()
  return width
}

let scrollbarWidth: number | undefined

/** The page behind stands still while any dialog is open, and does not jump when its scroll bar goes. */
function holdPage() {
  const isHeld = openDialogs.size > 0
  if (isHeld) scrollbarWidth ??= measureScrollbar()
  document.body.classList.toggle('v-dialog-show', isHeld)
  document.body.style.paddingRight = isHeld ? `${scrollbarWidth}px` : ''
}

/** One named dialog of the page, open or closed. */
class Dialog {
  isOpen = false
  data: Record<string, unknown> = {}
  options: DialogOptions
  /** The seconds shown, -1 when no countdown runs. */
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

  /** Opens the dialog; a caller whose opening this replaces is answered as if it had been closed. */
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

  /** Puts another text below the one that is still being read; both callers are answered together. */
  add(text: string, { isPassing, ...options }: Partial<DialogOptions>) {
    const { message } = this.data
    // of what passes by itself, such as the end of each issue, only the last counts
    if (isPassing) this.data.news = text
    else if (!String(message).includes(text)) this.data.message = `${message}<br>${text}`
    // what has to be read still has to be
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

  /** Closes the dialog for a key of the keyboard or the phone. */
  dismiss() {
    if (!this.props.mustStay) this.hide()
  }

  /** Whether it was there long enough for a tap to be meant for it. */
  get isSeen() {
    return Date.now() - this.openedAt > HASTE
  }

  /** Whether it covers all others, and the keys are its own. */
  get isOnTop() {
    return [...openDialogs].pop() === this
  }

  private tick() {
    if (--this.countdown < 0) this.hide()
    else this.timer = setTimeout(() => this.tick(), 1000)
  }
}

const dialogs = new Map<string, Dialog>()

/** The dialog of a component, found under its name while the component is part of the page. */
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

/** Every message and question to the player. */
export const $dialog = {
  get: (name: string) => dialogs.get(name),

  /** Opens a dialog that the page holds; answers with how the player has closed it. */
  open: (name: string, data?: Record<string, unknown>, options?: Partial<DialogOptions>) =>
    find(name).show(data, options),

  /** Whether the player is being told or asked something. */
  isAnyOpen: () => openDialogs.size > 0,

  close(name: string) {
    const dialog = dialogs.get(name)
    if (dialog?.isOpen) dialog.hide()
  },

  /**
   * For the phone's back button: closes the topmost dialog and tells whether one is open. One that has only just
   * come stays, as the button was pressed for what it covers.
   */
  dismissTop() {
    const top = [...openDialogs].pop()
    if (top?.isSeen) top.dismiss()
    return !!top
  },

  /**
   * Answers the questions and forms of a page that is left as closed, so that none of them acts afterwards. A
   * message stays until it is read: it may be the reason for leaving.
   */
  leavePage() {
    for (const dialog of [...openDialogs]) if (dialog.name !== 'warning') dialog.hide()
  },

  /**
   * A message with one button that closes itself; `code` is the status of a failed request. While the player may still
   * be reading another one, it is put below that.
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

  /** A question; `state` is true only for the yes button. */
  async confirm(message: string, options?: Partial<DialogOptions>) {
    const dialog = find('confirm')
    const event = await dialog.show({ message }, options)
    return { dialog, state: event === 'confirm' }
  },
}
