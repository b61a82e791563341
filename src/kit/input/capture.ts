/** Keeps a pressed pointer's events on `element`, also where it leaves it. */
export function capture(element: Element, { pointerId }: PointerEvent): void {
  try {
    element.setPointerCapture(pointerId);
  } catch {
    // the pointer has gone already, or a script made the event: nothing can leave
  }
}
