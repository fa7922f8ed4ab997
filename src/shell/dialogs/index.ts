export { default as DialogComponent } from './DialogComponent.vue'
export { default as DialogForm } from './DialogForm.vue'
export { $dialog, type DialogOptions, useDialog } from './dialog'
export { plainText, RichText } from './RichText'
