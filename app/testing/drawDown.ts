import {fireEvent} from '@testing-library/react'

/**
 * Pulls a list down with the mouse at one of its elements, and releases it. By default the pull is long enough to
 * refresh the list.
 */
export function drawDown(grip: Element, distance = 140) {
  fireEvent.mouseDown(grip, {clientY: 100, buttons: 1})
  fireEvent.mouseMove(grip, {clientY: 100 + distance / 2, buttons: 1})
  fireEvent.mouseMove(grip, {clientY: 100 + distance, buttons: 1})
  fireEvent.mouseUp(grip, {clientY: 100 + distance})
  fireEvent.click(grip)
}
