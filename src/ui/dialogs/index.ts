export { default as DialogComponent } from './DialogComponent.vue'
export { default as DialogForm } from './DialogForm.vue'
export { $dialog, type DialogOptions } from './dialog'
export { HtmlDecode, plainText, RichText } from './RichText'
