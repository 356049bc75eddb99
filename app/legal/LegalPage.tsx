/*
 * Loads a legal text and shows it as a scrolling list of sections under a back button and a title.
 * `useLegalText` picks the variant for the brand and language and loads it through a query. Until
 * sections arrive the title stands above the waiting or failed state, and afterwards it scrolls as
 * the head of the list. The calling page decides through `renderTitle` and `renderItem` how the
 * words are drawn.
 */
import {useNavigation} from '@react-navigation/native'
import {useQuery} from '@tanstack/react-query'
import type {ReactElement, ReactNode} from 'react'
import {SectionList, type StyleProp, StyleSheet, type TextStyle, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {SPACING, STYLES} from '#/app/config/theme'
import {useIsNarrow} from '#/app/hooks/useIsNarrow'
import type {TextKey} from '#/app/i18n/translations'
import {useDictionary, useLocale} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {DefaultHeader} from '#/app/ui/kit/headers/DefaultHeader'
import {Divider} from '#/app/ui/kit/headers/Divider'
import {Awaited} from '#/app/ui/kit/layouts/Awaited'
import {styled} from '#/app/ui/kit/primitives/styled'
import {IconInCircleBox} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {MenuText, SubMenuText} from '#/app/ui/kit/primitives/textStyles'
import {renderScrollComponent} from '#/app/ui/kit/widgets/FlatList'
import {checkAppQuorisant} from '#/core/config/brand'
import {device} from '#/platform/device'
import type {LegalSection, LegalSectionItem} from './legalText'
import {type LegalFamily, variantFor} from './legalTexts'
import {type Brand, particularsOf} from './particulars'

interface LegalPageProps {
  /**
   * Also part of the query's cache key, so two families must not share one key.
   */
  titleKey: TextKey
  /**
   * Applied last, so it wins over the narrow layout: a `fontSize` of 26 replaces both 28 and 24,
   * while the line height stays 34 or 30.
   */
  titleStyle?: StyleProp<TextStyle>
  /**
   * Centres the blocks only. A title that wraps also needs `textAlign` in `titleStyle`.
   */
  isCentred?: boolean
  withDivider?: boolean
  /** With only one variant it is Velunora's text, which both brands show. */
  family: LegalFamily | Pick<LegalFamily, 'dataVelunora'>
  /** A short text is rendered at once, a long one while it scrolls. */
  isShort?: boolean
  /**
   * Not called for a section whose title is empty.
   */
  renderTitle?: (title: string) => ReactNode
  renderItem: (item: LegalSectionItem) => ReactElement
}

/**
 * Shared by the page title and the section titles, so that both keep the same font.
 */
const display: TextStyle = {fontFamily: STYLES.FONT_RECIFEDISPLAY_B, fontWeight: device.os === 'ios' ? '700' : '600'}

const SectionTitle = styled(SubMenuText, {...display, fontSize: 24, lineHeight: 30, color: STYLES.PASTEL_GREEN_2})

/**
 * Called as a function, not used as a component: the string is then a direct child of the returned
 * element, where `OpenBrowerSomeLinks` can find it.
 */
export const sectionTitle = (title: string) => <SectionTitle role="heading">{title}</SectionTitle>

/** The base of the four legal pages: the header, the title, and the list of sections once the text has loaded. */
export function LegalPage(props: LegalPageProps) {
  const {
    titleKey,
    titleStyle,
    isCentred,
    withDivider = true,
    family,
    isShort,
    renderTitle = sectionTitle,
    renderItem,
  } = props
  const {getDico} = useDictionary()
  const {bottom} = useSafeAreaInsets()
  const isNarrow = useIsNarrow()
  const {brand, sections, hasFailed, retry} = useLegalText(titleKey, family)

  // Built once for two places: the head of the list, and above `Awaited` while there is no text.
  const titleBlock = (
    <View style={[styles.titleBlock, isCentred && styles.centred]}>
      <MenuText role="heading" style={[styles.title, isNarrow && styles.narrowTitle, titleStyle]}>
        {getDico(titleKey)}
      </MenuText>
      <SubMenuText style={styles.site}>
        {getDico('site_velunora', {domain: particularsOf(brand).displayDomain})}
      </SubMenuText>
      {withDivider && <Divider color={STYLES.GREEN} style={styles.divider} />}
    </View>
  )

  // A loaded text never changes its order, so an item's index is enough as its key. Without
  // `isShort`, `undefined` leaves the list its default first batch. The bottom inset is added to
  // the padding so that the last line can scroll clear of the system bar.
  return (
    <View style={styles.page}>
      <LegalHeader />
      {sections ? (
        <SectionList<LegalSectionItem, LegalSection>
          testID="legal-text"
          tabIndex={0}
          sections={sections}
          keyExtractor={(_item, place) => String(place)}
          ListHeaderComponent={titleBlock}
          renderSectionHeader={({section: {title}}) =>
            title ? <View style={styles.section}>{renderTitle(title)}</View> : null
          }
          renderItem={({item}) => renderItem(item)}
          renderScrollComponent={renderScrollComponent}
          initialNumToRender={isShort ? Number.POSITIVE_INFINITY : undefined}
          stickySectionHeadersEnabled={false}
          contentContainerStyle={{paddingBottom: bottom + SPACING.SPACE_24}}
        />
      ) : (
        <>
          {titleBlock}
          <Awaited hasFailed={hasFailed} onRetry={retry} />
        </>
      )}
    </View>
  )
}

function useLegalText(name: string, family: LegalPageProps['family']) {
  const variant = variantFor(useLocale())
  // A family with a single variant has no `dataEn`, which tells the two forms of `family` apart.
  const hasVariants = 'dataEn' in family
  // A single text names Velunora even in the Quorisant app, so the domain under the title must be
  // Velunora's too.
  const brand: Brand = hasVariants && checkAppQuorisant() ? 'quorisant' : 'velunora'
  // A change of language changes the key, for example from ['legal', 'cgu', 'dataFr'] to ['legal',
  // 'cgu', 'dataEs'], and so loads the other text. A loaded text never becomes stale. A failed
  // load isn't repeated by itself but waits for `retry`.
  const {data, isError, isFetching, refetch} = useQuery({
    queryKey: ['legal', name, variant],
    queryFn: hasVariants ? family[variant] : family.dataVelunora,
    // On a phone the texts are installed with the app, and need no network.
    networkMode: 'always',
    staleTime: Number.POSITIVE_INFINITY,
    retry: false,
  })
  // `hasFailed` is false while a load runs, so a retry takes the failure away until the new
  // attempt ends. The wrapper around `refetch` keeps a press event from being passed to it as
  // options.
  return {brand, sections: data, hasFailed: isError && !isFetching, retry: () => refetch()}
}

/**
 * The check with `canGoBack` makes the button do nothing when this is the first screen of the
 * history.
 */
function LegalHeader() {
  const navigation = useNavigation()
  return (
    <DefaultHeader
      left={
        <Touchable onPress={() => navigation.canGoBack() && navigation.goBack()} hitSlop={10} accessibilityLabel="back">
          <IconInCircleBox>
            <Icon name="IconBackMyAccount" width={18} height={12} color={STYLES.PASTEL_GREEN_2} />
          </IconInCircleBox>
        </Touchable>
      }
      middle={<Icon name="IconAppMyProfile" width={33.3} height={33.3} color={STYLES.PASTEL_GREEN_2} />}
    />
  )
}

/**
 * `modalSection` in the terms page cancels the horizontal padding of `section`, so the two values
 * must change together.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.PASTEL_GREEN_6},
  titleBlock: {gap: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24, paddingTop: SPACING.SPACE_32},
  centred: {alignItems: 'center'},
  title: {...display, fontSize: 28, lineHeight: 34},
  narrowTitle: {fontSize: 24, lineHeight: 30},
  site: {lineHeight: 22},
  divider: {marginTop: SPACING.SPACE_12},
  section: {paddingHorizontal: SPACING.SPACE_24, paddingTop: SPACING.SPACE_24, paddingBottom: SPACING.SPACE_16},
})
