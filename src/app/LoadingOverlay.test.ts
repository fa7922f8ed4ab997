/*
 * Starts work that never ends while one dialog is open, then opens a second dialog and reads the
 * labels of all layers in document order. The order of the steps is what is tested: the sign must
 * stand between the two dialogs.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { mount } from '@/testing/mount'
import { $dialog, DialogComponent } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'
import LoadingOverlay from './LoadingOverlay.vue'

test('the sign of work covers the dialog from which it began, and no later one', async () => {
  mount(LoadingOverlay)
  for (const name of ['platforms', 'transfer']) mount(DialogComponent, { name, options: { title: name } })
  $dialog.open('platforms')
  await nextTick()
  // The promise never settles, so the sign is still up when the layers are read.
  withLoading(new Promise(() => {}))
  await nextTick()
  $dialog.open('transfer')
  await nextTick()
  const layers = document.querySelectorAll('[role=dialog], [role=status]')
  expect(Array.from(layers, (layer) => layer.getAttribute('aria-label'))).toEqual([
    'platforms',
    '载入中',
    'transfer',
  ])
})
