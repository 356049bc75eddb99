/*
 * Renders screen-sized and page-level pieces of the kit inside boxes of fixed height, so that they
 * can follow one another in a scrolling page. Two sections keep state of their own: the step
 * screens share one loading flag, and the covers share one string that names the piece on show.
 * The other sections depend on constants alone. The exported component joins them in a fragment,
 * so the spacing between sections comes from the parent's layout.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import * as kit from '#/app/ui/kit/uiKit'
import {Section} from './Section'

const {BodyText, Row} = kit

/**
 * Holds a bold part and a line break, the two tags this sample puts through TextRenderer. The bold
 * part matters because the renderer is also given onClickBold.
 */
const MARKED_UP = '<b>Amina</b> vous appelle.<br/>Répondez-lui vite.'
/**
 * Has one site-relative and one absolute link. The attributes use single quotes, hence the double
 * quotes around the string.
 */
const LINKED = "Lisez nos <a href='/cgu'>conditions</a> ou visitez <a href='https://example.com'>notre site</a>."
/**
 * An inline picture that needs no network or asset. The SVG has quotes, spaces and angle brackets,
 * so it must be percent-encoded to be valid in a data URI. `as const` keeps `state` as the literal
 * 'DEFAULT' instead of widening it to string.
 */
const PHOTO = {
  state: 'DEFAULT',
  thumbnail: `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9" viewBox="0 0 9 9"><path d="M0 0h9v9H0z" fill="wheat"/><circle cx="4.5" cy="4.5" r="2" fill="teal"/></svg>')}`,
} as const
const noop = () => {}

function Steps() {
  // One flag for two screens: pressing a button on the first Step also puts the StepForm below
  // into its loading state, and the next press on either clears both. The middle Step ignores it,
  // as its button is disabled for good.
  const [loading, setLoading] = useState(false)
  const toggle = () => setLoading(!loading)
  return (
    <Section title="Steps">
      <View style={styles.screen}>
        <kit.Step
          onBack={noop}
          progress={0.4}
          title="Votre taille"
          subTitle="Vous pourrez la modifier plus tard."
          buttons={[
            {type: 'primary', title: 'continue', loading, onPress: toggle},
            {type: 'secondary', title: 'skip_this_step', onPress: toggle},
          ]}
        />
      </View>
      <View style={[styles.screen, styles.short]}>
        <kit.Step
          onBack={noop}
          titleScreen="my_search"
          enableScrollView
          buttons={[{type: 'primary', disabled: true}]}
        />
      </View>
      <View style={styles.screen}>
        <kit.StepForm
          goBack={noop}
          stepNumber={45}
          title="Où vivez-vous ?"
          subtitle="Pour vous présenter des membres près de chez vous."
          loading={loading}
          nextAction={toggle}
          skipAction={toggle}
        />
      </View>
      <View style={[styles.screen, styles.short]}>
        <kit.HelpHeader isHelpIcon goBack={noop} />
      </View>
    </Section>
  )
}

/**
 * The first EmptyState gets no props and so shows what the component falls back on; the second
 * overrides title, text and action.
 */
const PageStates = () => (
  <Section title="Empty and failed">
    <kit.EmptyState />
    <kit.EmptyState
      title="Aucun message"
      text="Vos conversations seront ici."
      action={{title: 'Découvrir', onPress: noop}}
    />
    <kit.FailedState onRetry={noop} />
  </Section>
)

/**
 * The row is built by hand from the small holders: a 56 box with a radius of 28, half its size,
 * makes a round avatar, and the automatic right margin of the line pushes the button holder to the
 * far end.
 */
const Skeletons = () => (
  <Section title="Skeletons">
    <kit.Shimmer>
      <kit.RowHolder>
        <kit.Box size={56} borderRadius={28} />
        <kit.Line width="35%" marginTop={0} marginRight="auto" />
        <kit.ButtonHolder />
      </kit.RowHolder>
    </kit.Shimmer>
    <kit.Box withContainer size={0.5} height={80} />
    <kit.EditMyAccountPlaceHolder />
    <kit.SimpleRowsHolder />
  </Section>
)

/**
 * Each avatar varies another mix of photo, progress and flags, including ones without a photo. The
 * group percentages 50 and 49 are neighbours, so a difference in look around one half shows side
 * by side.
 */
const Avatars = () => (
  <Section title="Avatars">
    <Row style={styles.wrapped}>
      <kit.AvatarProfile mainPhoto={PHOTO} progress={25} onPressIconCamera={noop} />
      <kit.AvatarProfile mainPhoto={PHOTO} progress={70} profile={{photoPrivate: true}} isMyProfil isFullImage />
      <kit.AvatarProfile profile={{entity: 2, isHijab: true}} isHiddenCameraIcon />
      <kit.AvatarProfile progress={100} colorPercentage={STYLES.PASTEL_GREEN_5} isHiddenCameraIcon isHiddenPercentage />
      <kit.GroupPersentageMatchProfile percentage={50} />
      <kit.GroupPersentageMatchProfile percentage={49} />
    </Row>
  </Section>
)

function Covers() {
  // Name of the piece on show, or '' for none, so two can't be open at once. With 'LoadingOverlay'
  // on show, pressing 'AnimatedModal' hides the first and shows the second in one update; pressing
  // 'AnimatedModal' again sets ''. The names in the list must match the ones compared below, or a
  // link would do nothing visible.
  const [shown, setShown] = useState('')
  const hide = () => setShown('')
  // The links stay outside the clipped box, so they remain in reach while a piece covers it; for
  // the loading overlay they are the way to hide it. The after-close callback checks the name
  // first, so that it doesn't hide another piece picked in the meantime.
  return (
    <Section title="What lies over a screen">
      {['StickyHeaderContainer', 'LoadingOverlay', 'AnimatedModal'].map(name => (
        <kit.Link key={name} text={name} onPress={() => setShown(shown === name ? '' : name)} />
      ))}
      <View style={[styles.screen, styles.short, styles.clipped]}>
        <kit.ContainerBgVideo picture={null}>
          <kit.CoverLeftDecorator style={styles.decorator} />
          <kit.CoverRightDecorator style={styles.decorator} />
        </kit.ContainerBgVideo>
        <kit.StickyHeaderContainer isSticky={shown === 'StickyHeaderContainer'}>
          <BodyText>Amina, 29 ans</BodyText>
          <kit.BtnSavedSearch onPress={hide} accessibilityLabel="close">
            <kit.Glyph name="close" />
          </kit.BtnSavedSearch>
        </kit.StickyHeaderContainer>
        <kit.LoadingOverlay visible={shown === 'LoadingOverlay'} />
        <kit.AnimatedModal
          visible={shown === 'AnimatedModal'}
          onCloseModal={hide}
          onRunFunctionAfterClose={() => shown === 'AnimatedModal' && hide()}
        />
      </View>
    </Section>
  )
}

/** Steps, empty and failed pages, overlays, skeletons, avatars, marked-up texts and check boxes. */
export const KitLayouts = () => (
  <>
    <Steps />
    <PageStates />
    <Covers />
    <Skeletons />
    <Avatars />
    <Section title="Marked-up texts">
      <kit.TextRenderer onClickBold={noop}>{MARKED_UP}</kit.TextRenderer>
      <kit.LinksInText text={LINKED} />
    </Section>
    <Section title="Legal links and check boxes" isDark>
      <kit.OpenBrowerPrivacy />
      <kit.OpenBrowerPrivacy nameProduction="BOOST_PROFILE" openFromModal />
      <Row style={styles.wrapped}>
        <kit.CheckBox accessibilityLabel="unchecked at first" />
        <kit.CheckBox accessibilityLabel="checked at first" isCheck />
      </Row>
      <kit.NewItemCheckBox title="NewItemCheckBox" isSelect />
    </Section>
  </>
)

/**
 * The negative margin of `screen` cancels the page's side padding, so the framed screens reach
 * both edges. `short` has to come after `screen` in a style array, since the later height wins:
 * 480 becomes 220.
 */
const styles = StyleSheet.create({
  screen: {
    height: 480,
    marginHorizontal: -SPACING.SPACE_24,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
  },
  clipped: {overflow: 'hidden'},
  decorator: {borderLeftWidth: widthPercentageToDP(100)},
  short: {height: 220},
  wrapped: {flexWrap: 'wrap', gap: SPACING.SPACE_16},
})
