export { default as DialogComponent } from './DialogComponent.vue'
export { $dialog, type DialogOptions, useDialog } from './dialog'
export { RichText } from './RichText'
