import {fireEvent} from '@testing-library/react'

/** Draws a list down by something in it with the mouse, and lets go. Unless told less, far enough to refresh it. */
export function drawDown(grip: Element, distance = 140) {
  fireEvent.mouseDown(grip, {clientY: 100, buttons: 1})
  fireEvent.mouseMove(grip, {clientY: 100 + distance / 2, buttons: 1})
  fireEvent.mouseMove(grip, {clientY: 100 + distance, buttons: 1})
  fireEvent.mouseUp(grip, {clientY: 100 + distance})
  fireEvent.click(grip)
}
