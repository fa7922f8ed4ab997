import { type ComponentPublicInstance, onMounted, onUnmounted, ref, type ShallowRef } from 'vue'

/** A section counts as the current one if it starts no further than this below the fixed bars. */
const NEAR = 80

/** Scrolls to the sections of a page, and tells which one is in view. The sections are the children of `list`. */
export function useSectionScroll(list: Readonly<ShallowRef<ComponentPublicInstance | null>>) {
  const currentSection = ref(0)

  /** The distance from the fixed bars to each section. The padding of the page is as high as the bars. */
  function distances() {
    const element: Element | undefined = list.value?.$el
    const page = element?.closest('.autocontent')
    if (!element || !page) return []
    const bars = Number.parseFloat(getComputedStyle(page).paddingTop)
    return Array.from(element.children, (section) => section.getBoundingClientRect().top - bars)
  }

  function follow() {
    const { scrollHeight } = document.documentElement
    const sections = distances()
    const isAtEnd = window.scrollY > 0 && window.scrollY + window.innerHeight >= scrollHeight - 1
    const reached = isAtEnd ? sections.length : sections.filter((distance) => distance < NEAR).length
    currentSection.value = Math.max(0, reached - 1)
  }

  function scrollToSection(section: number) {
    window.scrollBy(0, (distances()[section] ?? 0) - 8)
  }

  onMounted(() => window.addEventListener('scroll', follow, { passive: true }))
  onUnmounted(() => window.removeEventListener('scroll', follow))

  return { currentSection, scrollToSection }
}
