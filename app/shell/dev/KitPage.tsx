/*
 * Builds one long scrolling page that shows the kit's components with sample props, grouped under
 * titled sections. Tables from a name to a component drive the texts, buttons and modals, so a new
 * entry in a table is enough to show one more. Switches, loading and open modals are held in the
 * section that uses them. The notice buttons dispatch to the Redux store instead, so the page has
 * to be mounted under a Provider.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch} from 'react-redux'
import {SPACING, STYLES} from '#/app/config/theme'
import {displayXmppMessage} from '#/app/i18n/getDico'
import {NotificationBell} from '#/app/ui/kit/headers/NotificationBell'
import {SystemAlert} from '#/app/ui/kit/modals/SystemAlert'
import {Glyph, type GlyphName} from '#/app/ui/kit/primitives/Glyph'
import * as kit from '#/app/ui/kit/uiKit'
import {ScrollView} from '#/app/ui/kit/widgets/ScrollView'
import {displayError, displaySuccess, showNonPremiumRestrict} from '#/core/store/actions/notices'
import {IconGallery} from './IconGallery'
import {Dialogs, Offers, Popups} from './KitDialogs'
import {ChoiceFields, FieldsOnDark, Pickers, SignInFields, Sliders, TextFields, Toggles} from './KitFields'
import {KitLayouts} from './KitLayouts'
import {Carousels, Tabs} from './KitPagers'
import {ProfilePieces} from './KitProfile'
import {Section} from './Section'

const {BtnText, BtnTextWhite, PrimaryText, Row} = kit

const SENTENCE = 'Votre photo est en ligne. Les membres qui vous ont écrit la voient déjà.'

/**
 * The keys serve as React key and as visible label, so they should match the component names.
 */
const LIGHT_TEXTS = {
  PageTitle: kit.PageTitle,
  Heading: kit.Heading,
  MenuText: kit.MenuText,
  SubMenuText: kit.SubMenuText,
  Name: kit.Name,
  Label: kit.Label,
  P: kit.P,
  PrimaryText,
  Span: kit.Span,
  SubName: kit.SubName,
  SubPageTitle: kit.SubPageTitle,
  BtnText,
  BtnTextGreen: kit.BtnTextGreen,
  BtnTextRed: kit.BtnTextRed,
  BtnTextGray: kit.BtnTextGray,
  ErrorMsg: kit.ErrorMsg,
}
/**
 * Kept apart from LIGHT_TEXTS because OnDark renders these on the dark background.
 */
const DARK_TEXTS = {ModalTitle: kit.ModalTitle, StyledText: kit.StyledText, BtnTextWhite}

/**
 * Labelled with BtnText, whereas FULL_BUTTONS gets BtnTextWhite. The table an entry is put in
 * therefore decides the colour of its label.
 */
const PALE_BUTTONS = {
  BtnDefault: kit.BtnDefault,
  BtnGray: kit.BtnGray,
  RoundBtn: kit.RoundBtn,
  StyledBtn: kit.StyledBtn,
  BtnFilter: kit.BtnFilter,
  BtnToggleOptions: kit.BtnToggleOptions,
}
const FULL_BUTTONS = {
  BtnGreen: kit.BtnGreen,
  BtnRed: kit.BtnRed,
  BtnPink: kit.BtnPink,
  BtnYellow: kit.BtnYellow,
  BtnBlue: kit.BtnBlue,
  BtnForm: kit.BtnForm,
}
const DARK_BUTTONS = {BtnOverlay: kit.BtnOverlay}
/**
 * The type makes a name that Glyph doesn't know fail at compile time.
 */
const GLYPHS: GlyphName[] = [
  'arrowleft',
  'bell-outline',
  'check',
  'chevron-down',
  'chevron-left',
  'chevron-right',
  'close',
  'filter-variant',
]
const noop = () => {}
/**
 * Passed on as `routerKey` and also used as React keys, so the names have to be unique.
 */
const TABS = ['Discovery', 'Search', 'Demandes', 'Messages', 'MyAccount']

/**
 * Takes any table whose components accept the props of P. The variable is called `Text` with a
 * capital because JSX treats a lower-case tag as a built-in element. Entries come out in the order
 * they are written: the key Heading gives "Heading · Bonjour Amina" in the Heading style.
 */
const Texts = ({of}: {of: Record<string, typeof kit.P>}) =>
  Object.entries(of).map(([name, Text]) => <Text key={name}>{`${name} · Bonjour Amina`}</Text>)

function Buttons() {
  // Turns true on the first press and stays so until the section unmounts. The other two loading
  // buttons have fixed props and don't depend on it.
  const [loading, setLoading] = useState(false)
  return (
    <Section title="Buttons">
      <kit.ButtonLoading textButton="Press to load" loading={loading} onPress={() => setLoading(true)} />
      <kit.ButtonLoading textButton="Disabled" disabled />
      <kit.ButtonLoading textButton="Loading" loading />
      {Object.entries(FULL_BUTTONS).map(([name, Button]) => (
        <Button key={name}>
          <BtnTextWhite>{name}</BtnTextWhite>
        </Button>
      ))}
      {Object.entries(PALE_BUTTONS).map(([name, Button]) => (
        <Button key={name}>
          <BtnText>{name}</BtnText>
        </Button>
      ))}
      <kit.ButtonIcon label="ButtonIcon" />
      <Row>
        <kit.CircleButton description="CircleButton">
          <Glyph name="check" />
        </kit.CircleButton>
        <kit.CircleButton description="Cancel">
          <Glyph name="close" />
        </kit.CircleButton>
      </Row>
      <kit.TwoButtonSubmit />
      <kit.TwoButtonSubmit textRight="Disabled" disabled />
    </Section>
  )
}

function SmallThings() {
  // Two switches mirror each other through this one value. At first it is true, so the first is on
  // and the second, which shows the negation, is off. Turning the second on passes true, which
  // stores false: the first goes off and the second now shows on. Negating in just one of the two
  // places would make the second switch jump back.
  const [isOn, setOn] = useState(true)
  // Size and text options common to the three switches. They are spread first, so a prop written
  // after them on a switch would win.
  const plain = {circleSize: 24, barHeight: 24, renderActiveText: false, renderInActiveText: false}
  return (
    <Section title="Small things">
      <Row style={styles.wrapped}>
        <kit.SwitchComponent {...plain} value={isOn} onValueChange={setOn} />
        <kit.SwitchComponent {...plain} value={!isOn} onValueChange={value => setOn(!value)} />
        <kit.SwitchComponent {...plain} value disabled />
        <kit.Back />
        <kit.Back iconName="close" />
        <kit.BtnOptions />
        <kit.BtnOptions active />
        <kit.LoadingMaterialIndicator color={STYLES.PASTEL_GREEN_1} />
      </Row>
      <Row style={styles.wrapped}>
        {GLYPHS.map(name => (
          <Glyph key={name} name={name} />
        ))}
      </Row>
      <Row style={styles.wrapped}>
        <kit.IconInBox>
          <Glyph name="check" />
        </kit.IconInBox>
        <kit.IconInCircleBox>
          <Glyph name="check" />
        </kit.IconInCircleBox>
        <kit.CustomMaker />
        <kit.Divider />
      </Row>
      <kit.Link text="Link" textDecorationLine="underline" />
      <kit.HR />
      <kit.BoxBorderRadius>
        <PrimaryText lineHeight={24}>{SENTENCE}</PrimaryText>
      </kit.BoxBorderRadius>
      <kit.Error text="error_email_can_not_be_empty" />
      <kit.Error text="error_email_can_not_be_empty" isWarning />
    </Section>
  )
}

function OnDark() {
  // Glyphs and button labels get white explicitly here, to stand out from the dark section. The
  // gradient container sits in a clipped box of height 160, which keeps it from spreading over its
  // neighbours.
  return (
    <Section title="On dark" isDark>
      <Texts of={DARK_TEXTS} />
      {Object.entries(DARK_BUTTONS).map(([name, Button]) => (
        <Button key={name}>
          <BtnTextWhite>{name}</BtnTextWhite>
        </Button>
      ))}
      <Row style={styles.wrapped}>
        <kit.WhiteCircle>
          <Glyph name="check" color={STYLES.WHITE} />
        </kit.WhiteCircle>
        <kit.BtnValidate accessibilityLabel="BtnValidate">
          <Glyph name="check" color={STYLES.WHITE} />
        </kit.BtnValidate>
        <kit.LoadingMaterialIndicator />
      </Row>
      <View style={styles.gradient}>
        <kit.ContainerColor>
          <kit.ButtonGradient title="ButtonGradient" isShowCheck />
        </kit.ContainerColor>
      </View>
    </Section>
  )
}

function Headers() {
  // The `wide` wrapper undoes the page's side padding, so the headers span the screen as they
  // would in use. In the tab row just index 0 is focused, since `!index` is true for 0 alone, and
  // each icon sits in a flex 1 box to share the width equally.
  return (
    <Section title="Headers">
      <View style={styles.wide}>
        <kit.DefaultHeader title="DefaultHeader" right={<NotificationBell />} />
        <kit.HeaderMyProfile />
        <kit.SubScreenHeader
          heading="SubScreenHeader"
          subHeading="subHeading"
          onBack={noop}
          options={<kit.BtnOptions />}
        />
        <Row style={styles.tabs}>
          {TABS.map((tab, index) => (
            <View key={tab} style={styles.tab}>
              <kit.TapBarIcon routerKey={tab} focused={!index} />
            </View>
          ))}
        </Row>
        <View style={styles.framed}>
          <kit.HelpHeader goBack={noop} closeAction={noop} />
        </View>
      </View>
    </Section>
  )
}

/**
 * What an entry of MODALS gets from the section: the parent owns visibility, and a modal asks to
 * be closed through onDismiss instead of hiding itself.
 */
interface ModalProps {
  visible: boolean
  onDismiss: () => void
}

/**
 * Both active options close the sheet and do nothing else. The third has no onAction, as it is
 * disabled.
 */
const optionsFor = (close: () => void) => [
  {label: 'Prendre une photo', onAction: close},
  {label: 'Supprimer', isRed: true, onAction: close},
  {label: 'Indisponible', disabled: true},
]

/**
 * Each function is used as a component by Modals, and its key doubles as button label and as the
 * value that marks it open. They live at module level to keep a stable identity: created during a
 * render, they would be new component types each time, and React would remount the modals and lose
 * their state.
 */
const MODALS: Record<string, (modal: ModalProps) => ReactNode> = {
  BottomModal: modal => (
    <kit.BottomModal {...modal} showClose avoidKeyboard>
      <PrimaryText lineHeight={24}>{SENTENCE}</PrimaryText>
    </kit.BottomModal>
  ),
  // The white card, its padding and its round corners come from the child passed in here. The
  // button gives a second way to close, next to a press on the backdrop.
  CenterModal: modal => (
    <kit.CenterModal {...modal} closeOnBackdropPress>
      <View style={styles.card}>
        <PrimaryText lineHeight={24}>{SENTENCE}</PrimaryText>
        <kit.ButtonLoading onPress={modal.onDismiss} />
      </View>
    </kit.CenterModal>
  ),
  TopScreenModal: modal => (
    <kit.TopScreenModal {...modal} title="Recherche">
      <PrimaryText lineHeight={24}>{SENTENCE}</PrimaryText>
    </kit.TopScreenModal>
  ),
  // Shares its options with BottomOptionsModal below, so the two sheets can be compared with the
  // same content.
  TopRoundBottomOptionsModal: modal => (
    <kit.TopRoundBottomOptionsModal {...modal} options={optionsFor(modal.onDismiss)} />
  ),
  // Unlike the sheet above, it is also handed a `getDico` function, here displayXmppMessage.
  BottomOptionsModal: modal => (
    <kit.BottomOptionsModal {...modal} options={optionsFor(modal.onDismiss)} getDico={displayXmppMessage} />
  ),
  // Both buttons dismiss, so either one leads back to the page. `data` is a list, here with a
  // single paragraph.
  BottomInfoModal: modal => (
    <kit.BottomInfoModal
      {...modal}
      title="Pourquoi une photo ?"
      data={[SENTENCE]}
      primaryBtnText="Ajouter une photo"
      onPrimaryPress={modal.onDismiss}
      secondaryBtnText="Plus tard"
      onSecondaryPress={modal.onDismiss}
    />
  ),
  // Borrows the page's content style for its padding and gap, so a change to `content` shows here
  // too. Back is wired to onDismiss by hand.
  HeaderFullModal: modal => (
    <kit.HeaderFullModal {...modal} containerStyle={styles.content}>
      <kit.Back onPress={modal.onDismiss} />
      <PrimaryText lineHeight={24}>{SENTENCE}</PrimaryText>
    </kit.HeaderFullModal>
  ),
  // SystemAlert reports its button through onPress, so the props are mapped by name instead of
  // being spread as in the entries above.
  SystemAlert: ({visible, onDismiss}) => (
    <SystemAlert visible={visible} title="Network Error" message="Please reconnect and try again" onPress={onDismiss} />
  ),
}

const Opener = ({name, onPress}: {name: string; onPress: () => void}) => (
  <kit.BtnDefault onPress={onPress}>
    <BtnText>{name}</BtnText>
  </kit.BtnDefault>
)

function Modals() {
  const dispatch = useDispatch()
  // Key of the open modal, or '' when all are closed. Opening stores a name, so one modal at most
  // is visible. The modals stay mounted and just their `visible` prop changes, which leaves a
  // closing one in the tree.
  const [open, setOpen] = useState('')
  // The last three buttons open no entry of MODALS: they dispatch a success, a restriction and an
  // error to the store.
  return (
    <Section title="Sheets and messages">
      {Object.entries(MODALS).map(([name, Modal]) => (
        <View key={name}>
          <Opener name={name} onPress={() => setOpen(name)} />
          <Modal visible={open === name} onDismiss={() => setOpen('')} />
        </View>
      ))}
      <Opener name="A success" onPress={() => dispatch(displaySuccess(SENTENCE))} />
      <Opener name="A restriction" onPress={() => dispatch(showNonPremiumRestrict('photo'))} />
      <Opener name="A failure" onPress={() => dispatch(displayError('error_email_can_not_be_empty'))} />
    </Section>
  )
}

/** Every component of the kit and every icon with its variants, for developers who build screens. */
export function KitPage() {
  // Some parts bring their own Section and stand bare in the list; the others are wrapped in one
  // here. The message modal comes after the ScrollView and outside it, so it doesn't scroll away
  // with the content.
  return (
    <View style={styles.page}>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Section title="Texts">
          <Texts of={LIGHT_TEXTS} />
        </Section>
        <Buttons />
        <Section title="Text fields">
          <TextFields />
        </Section>
        <Section title="Sign-in fields">
          <SignInFields />
        </Section>
        <Section title="Toggles and selects">
          <Toggles />
        </Section>
        <Section title="Pickers">
          <Pickers />
        </Section>
        <Section title="Sliders">
          <Sliders />
        </Section>
        <Section title="Choice lists">
          <ChoiceFields />
        </Section>
        <Section title="Fields on dark" isDark>
          <FieldsOnDark />
        </Section>
        <SmallThings />
        <OnDark />
        <Headers />
        <KitLayouts />
        <Modals />
        <Section title="Dialogs and long lists">
          <Dialogs />
        </Section>
        <Section title="Popups">
          <Popups />
        </Section>
        <Section title="Carousels">
          <Carousels />
        </Section>
        <Section title="Tabs">
          <Tabs />
        </Section>
        <Section title="Offers">
          <Offers />
        </Section>
        <Section title="Pieces of a profile">
          <ProfilePieces />
        </Section>
        <Section title="Icons">
          <IconGallery />
        </Section>
      </ScrollView>
      <kit.DisplayMessageModal onlyIOS={false} />
    </View>
  )
}

/**
 * The padding of `content` is the amount that `wide`, `gradient` and the full-width styles of the
 * neighbouring files take back with a negative margin. Change it in one place and those blocks no
 * longer meet the screen edges.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  content: {padding: SPACING.SPACE_24, gap: SPACING.SPACE_32},
  wide: {marginHorizontal: -SPACING.SPACE_24, gap: SPACING.SPACE_16},
  wrapped: {flexWrap: 'wrap', gap: SPACING.SPACE_16},
  gradient: {height: 160, overflow: 'hidden', marginHorizontal: -SPACING.SPACE_24},
  tabs: {backgroundColor: STYLES.WHITE, paddingVertical: SPACING.SPACE_8},
  tab: {flex: 1},
  framed: {height: 160},
  card: {padding: SPACING.SPACE_32, gap: SPACING.SPACE_24, borderRadius: 32, backgroundColor: STYLES.WHITE},
})
