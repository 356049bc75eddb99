import {useState} from 'react'
import {BottomModal} from '../../kit/modals/BottomModal'
import {Touchable} from '../../kit/primitives/Touchable'
import {SystemPicker} from './SystemPicker'
import type {SelectProps} from './select'

/** The row opens a sheet with the wheel. Each turn of the wheel picks an option; the sheet stays until it is closed. */
export function SystemSelect({style, children, ...picker}: SelectProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Touchable accessibilityLabel={picker.accessibilityLabel} onPress={() => setOpen(true)} style={style}>
        {children}
      </Touchable>
      <BottomModal visible={isOpen} onDismiss={() => setOpen(false)} showClose>
        <SystemPicker {...picker} style={{width: '100%'}} />
      </BottomModal>
    </>
  )
}
