/** What React keeps of a view: enough to reach the components around it. */
export interface Fiber {
  return: Fiber | null
  ref?: {current?: unknown} | null
}

export interface View {
  name: string
  tag: number
  props: Record<string, unknown>
  fiber: Fiber
  children: View[]
}

type Dispatch = (fiber: Fiber, event: string, payload: object) => void

const WINDOW = {x: 0, y: 0, width: 390, height: 844}
const INSETS = {top: 24, bottom: 16, left: 0, right: 0}

/** React's `unstable_` priorities, as phones number them. */
const PRIORITIES = {
  unstable_DefaultEventPriority: 16,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 4,
  unstable_IdleEventPriority: 268_435_456,
  unstable_getCurrentEventPriority: () => 16,
}

/**
 * The native side of React Native's renderer. It keeps the tree of views and passes on touches, but has no layout.
 * `onPicture` is called when the first text is drawn.
 */
export function viewsOf(later: (run: () => void) => void, onPicture: () => void) {
  let drawn: View[] = []
  let dispatch: Dispatch = () => {}
  const measured = new Set<number>()

  const all = (views = drawn): View[] => views.flatMap(view => [view, ...all(view.children)])

  /** Reports sizes, for which screens wait. A view that has been removed by then gets no report. */
  function measure() {
    for (const {name, tag, props, fiber} of all()) {
      const isSafeArea = name === 'RNCSafeAreaProvider'
      if (measured.has(tag) || !(isSafeArea || props.onLayout)) continue
      measured.add(tag)
      later(() => {
        if (!all().some(view => view.tag === tag)) return
        if (isSafeArea) dispatch(fiber, 'topInsetsChange', {insets: INSETS, frame: WINDOW})
        dispatch(fiber, 'topLayout', {layout: WINDOW})
      })
    }
  }

  const renderer = {
    ...PRIORITIES,
    createNode: (tag: number, name: string, _root: number, props: View['props'] | null, fiber: Fiber): View => ({
      tag,
      name,
      fiber,
      props: props ?? {},
      children: [],
    }),
    cloneNodeWithNewChildren: (view: View): View => ({...view, children: []}),
    cloneNodeWithNewProps: (view: View, props: object): View => ({...view, props: {...view.props, ...props}}),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object): View => ({
      ...view,
      props: {...view.props, ...props},
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View) => void parent.children.push(child),
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot(_root: number, set: View[]) {
      const wasEmpty = !texts().length
      drawn = set
      if (wasEmpty && texts().length) onPicture()
      measure()
    },
    registerEventHandler(handler: Dispatch) {
      dispatch = handler
    },
    measure: (_: View, tell: (...box: number[]) => void) => tell(0, 0, WINDOW.width, WINDOW.height, 0, 0),
    measureInWindow: (_: View, tell: (...box: number[]) => void) => tell(0, 0, WINDOW.width, WINDOW.height),
    measureLayout: (_: View, _to: View, _fail: unknown, tell: (...box: number[]) => void) =>
      tell(0, 0, WINDOW.width, WINDOW.height),
    getBoundingClientRect: () => [0, 0, WINDOW.width, WINDOW.height],
    getRelativeLayoutMetrics: () => ({left: 0, top: 0, width: WINDOW.width, height: WINDOW.height}),
    compareDocumentPosition: () => 0,
    findShadowNodeByTag_DEPRECATED: () => null,
    dispatchCommand() {},
    setNativeProps() {},
    setIsJSResponder() {},
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation() {},
  }

  const textOf = ({props, children}: View): string => (props.text as string) ?? children.map(textOf).join('')
  const texts = () => all().flatMap(view => (view.name === 'RCTText' ? textOf(view) : []))

  return {
    renderer,
    all,
    texts,
    /** The last view with that label or text: what lies on top is drawn last. */
    find: (words: string) =>
      all().findLast(
        view => view.props.accessibilityLabel === words || (view.name === 'RCTText' && textOf(view) === words),
      ),
    tell: (view: View, event: string, payload: object) => dispatch(view.fiber, event, {target: view.tag, ...payload}),
  }
}
