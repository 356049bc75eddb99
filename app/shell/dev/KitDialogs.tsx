/*
 * Draws the kit's dialogs, popups and offers as samples that can be opened and tried by hand.
 * `Dialogs` turns the table `DIALOGS` into one button and one dialog per entry, and `Popups` draws
 * one popup for each of four positions. In both, a single string of state names what is open, so
 * at most one is open at a time, and the empty string means none.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import * as kit from '#/app/ui/kit/uiKit'

const {BodyText, BtnText, Icon, Row, SmallText, SPACING, STYLES} = kit

const SENTENCE = 'Vous ne verrez plus son profil, et ce membre ne pourra plus vous écrire.'
const ROWS = Array.from({length: 1000}, (_, id) => ({id}))
const RELOAD_TIME = 1500

interface Dialog {
  visible: boolean
  onDismiss: () => void
}

/**
 * One element can stand in several dialogs, since React elements are immutable.
 */
const sentence = <BodyText textAlign="center">{SENTENCE}</BodyText>

/**
 * A full-screen list of 1000 rows, long enough to scroll. Its refresh counts a reload in the title
 * and sets `refreshing` for 1.5 seconds, without loading anything. The inverted list gets no
 * `onRefresh`, so its count stays at 0.
 */
function LongList({inverted, ...dialog}: Dialog & {inverted?: boolean}) {
  const [reloads, setReloads] = useState(0)
  const [refreshing, setRefreshing] = useState(false)
  function reload() {
    setReloads(reloads + 1)
    setRefreshing(true)
    setTimeout(() => setRefreshing(false), RELOAD_TIME)
  }
  return (
    <kit.FullScreenModal {...dialog}>
      <kit.DefaultHeader title={`Reloads: ${reloads}`} onBackPress={dialog.onDismiss} right={null} />
      <kit.FlatList
        data={ROWS}
        inverted={inverted}
        refreshing={refreshing}
        onRefresh={inverted ? undefined : reload}
        renderItem={({item}) => (
          <kit.BtnToggleOptions>
            <BtnText>{`Row ${item.id}`}</BtnText>
            <kit.Glyph name="chevron-right" size={20} />
          </kit.BtnToggleOptions>
        )}
      />
    </kit.FullScreenModal>
  )
}

/**
 * The key is the button's text and also the value that marks the dialog as open, so it must be
 * unique and not empty. The functions are drawn as components, so they stay at module level: made
 * anew on each render, they would be mounted again and lose their state.
 */
const DIALOGS: Record<string, (dialog: Dialog) => ReactNode> = {
  ConfirmModal: dialog => (
    <kit.ConfirmModal {...dialog} onSubmit={dialog.onDismiss} textHeader="Bloquer Karim ?">
      {sentence}
    </kit.ConfirmModal>
  ),
  'ConfirmModal, red and upright': dialog => (
    <kit.ConfirmModal
      {...dialog}
      onSubmit={dialog.onDismiss}
      headIcon={<Icon name="IconLockMyProfile" color={STYLES.ORANGE_COLOR_4} />}
      textHeader="Bloquer Karim ?"
      submitBtnText="Bloquer ce membre"
      redConfirm
      verticalBtn
    >
      {sentence}
    </kit.ConfirmModal>
  ),
  CenterInfoModal: dialog => (
    <kit.CenterInfoModal {...dialog} icon={<Icon name="IconShield" />} title="Karim est bloqué">
      {sentence}
    </kit.CenterInfoModal>
  ),
  GeolocationModal: dialog => <kit.GeolocationModal {...dialog} />,
  NewDesignModal: dialog => (
    <kit.NewDesignModal {...dialog} displayIconInbox contentDes={{title: 'Confirmez votre adresse'}}>
      <View style={styles.padded}>{sentence}</View>
    </kit.NewDesignModal>
  ),
  'NewDesignModal, with headings': dialog => (
    <kit.NewDesignModal
      {...dialog}
      hideCloseBtn
      hideBackBtn={false}
      headIcon={<Icon name="IconGlobal" />}
      heading="Rencontres à l’étranger"
      subHeading="Quelques conseils"
    >
      <View style={styles.padded}>{sentence}</View>
    </kit.NewDesignModal>
  ),
  'NewDesignModal, full screen': dialog => (
    <kit.NewDesignModal
      {...dialog}
      fullScreen
      scrollEnabled
      useAvoidingView
      displayIconInbox
      contentDes={{title: 'Changez votre mot de passe'}}
      innerStyle={styles.pale}
    >
      {sentence}
    </kit.NewDesignModal>
  ),
  FlatList: dialog => <LongList {...dialog} />,
  'FlatList, inverted': dialog => <LongList {...dialog} inverted />,
}

export function Dialogs() {
  const [open, setOpen] = useState('')
  // A dialog's component stays mounted while `visible` is false, so a `LongList` keeps its count
  // of reloads when it is closed and opened again.
  return Object.entries(DIALOGS).map(([name, Dialog]) => (
    <View key={name}>
      <kit.BtnDefault onPress={() => setOpen(name)}>
        <BtnText>{name}</BtnText>
      </kit.BtnDefault>
      <Dialog visible={open === name} onDismiss={() => setOpen('')} />
    </View>
  ))
}

export function Popups() {
  const [open, setOpen] = useState('')
  const [chosen, setChosen] = useState('nothing')
  // Builds one entry of a popup. Choosing 'Supprimer' in the popup at 'top' sets `chosen` to
  // 'Supprimer' and `open` from 'top' to '', which closes it. The disabled entry has an action
  // too, so the text below the popups would show it if it could be chosen.
  const option = (label: string) => ({
    label,
    onAction() {
      setChosen(label)
      setOpen('')
    },
  })
  return (
    <>
      <kit.RowSpace>
        {(['bottom', 'top', 'center', 'bottomLeft'] as const).map(position => (
          <kit.PopupOptions
            key={position}
            position={position}
            accessibilityLabel={`popup-${position}`}
            trigger={<kit.Glyph name="chevron-down" />}
            open={open === position}
            onOpen={() => setOpen(position)}
            onDismiss={() => setOpen('')}
            options={[
              {...option('Marquer comme lu'), iconLeft: <kit.Glyph name="check" size={16} />},
              {...option('Indisponible'), disabled: true},
              option('Supprimer'),
            ]}
          />
        ))}
      </kit.RowSpace>
      <SmallText>{`Chosen: ${chosen}`}</SmallText>
    </>
  )
}

/**
 * The first rocket and the link share `isBoost`: the rocket sets it through `showBoost`, and the
 * link takes it back. The second rocket is fixed in the boosted state. The countdown has no way
 * back: once shown, it stays until this component is unmounted.
 */
export function Offers() {
  const [isBoost, setBoost] = useState(false)
  // Shown only on request: without a promotion it requests the profile after a second.
  const [hasCountdown, setCountdown] = useState(false)
  return (
    <>
      <Row style={styles.white}>
        <kit.AnimatedRocket isBoost={isBoost} showBoost={() => setBoost(true)} />
        <kit.AnimatedRocket isBoost />
        <kit.Link text="End the boost" onPress={() => setBoost(false)} />
      </Row>
      {hasCountdown ? <kit.CountDownTime /> : <kit.Link text="CountDownTime" onPress={() => setCountdown(true)} />}
      <kit.LegalTextProduction nameProduction="BOOST_PROFILE" />
      <View style={styles.dark}>
        <kit.LegalTextProduction nameProduction="INCOGNITO_MODE" isDarkMode />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  padded: {padding: SPACING.SPACE_24},
  pale: {backgroundColor: STYLES.PASTEL_GREEN_6},
  dark: {padding: SPACING.SPACE_16, paddingTop: 0, borderRadius: 16, backgroundColor: STYLES.PASTEL_GREEN_9},
  white: {padding: SPACING.SPACE_16, borderRadius: 16, backgroundColor: STYLES.WHITE},
})
