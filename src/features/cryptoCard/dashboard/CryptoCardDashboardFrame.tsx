/*
 * Lays out the card screens: a floating header, a coloured top area and a rounded sheet below it,
 * both inside one vertical scroll view. The caller makes the scroll objects with
 * `useDashboardScroll` and hands them in, so it can scroll the list or follow it too. Scroll
 * events write the offset into `scrollY`, and the header bar turns that value into the opacity of
 * its background. The header shows the account select and the settings button unless the caller
 * supplies its own content.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Settings from 'lucide-react-native/icons/settings';
import { type ReactNode, type RefObject, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import {
  BaseScrollView,
  FullWidth,
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  SystemBars,
  useLiveStyle,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { liveMake } from '#/shared/other/core/live';
import {
  CryptoCardCaptureDashboardButton,
  cryptoCardCaptureDashboardButtonClick,
} from '../core/cryptoCardCapture';
import { CryptoCardDashboardAccountSelect } from './accountSelect';
import { CryptoCardAnimatedSkinBackground } from './CryptoCardAnimatedSkinBackground';
import { CRYPTO_CARD_HEADER_HEIGHT, TOP_COLOR } from './dashboardLayout';
import { useCryptoCardGoBack } from './dashboardStates';

/** Points of scrolling after which the header hides what passes beneath it. */
const HEADER_FILL_DISTANCE = 48;

/**
 * The live value is made in a lazy state initializer, so the same object lasts as long as the
 * component is mounted. Scrolling changes the value inside it and sets no React state here. The
 * result can be spread straight into the frame's props.
 */
export function useDashboardScroll() {
  const [scrollY] = useState(() => liveMake(0));
  const scrollRef = useRef<ScrollView>(null);
  return { scrollRef, scrollY };
}

type FrameProps = {
  /** The card whose settings the header leads to. */
  cardId?: string;
  /**
   * Goes on the sheet, below `top`.
   */
  children: ReactNode;
  /** What follows the back button, on a screen other than the dashboard. */
  header?: ReactNode;
  /**
   * Falls back to the dashboard's own id, so another screen that uses the frame should pass one to
   * be told apart.
   */
  testID?: string;
  scrollRef: RefObject<ScrollView | null>;
  scrollY: ReturnType<typeof liveMake<number>>;
  top: ReactNode;
};

type BarProps = { children: ReactNode; scrollY: FrameProps['scrollY'] };

/**
 * The background is a layer of its own, so its opacity can change while the buttons stay fully
 * visible.
 */
function Bar({ children, scrollY }: BarProps) {
  const styles = useStyles(sheet);
  const fill = useRef<View>(null);
  // The opacity grows evenly with the offset and stops at 1: 12 points give 0.25, 48 give 1, and
  // so do 300.
  useLiveStyle(fill, scrollY, (y) => ({ opacity: String(Math.min(1, y / HEADER_FILL_DISTANCE)) }));
  // The fill comes before the children, so it is painted behind the buttons.
  return (
    <View style={styles.header}>
      <View ref={fill} style={styles.fill} />
      {children}
    </View>
  );
}

/** The card's design with `top` on it, the header floating above, and a sheet for the rest. */
export function CryptoCardDashboardFrame({
  cardId,
  children,
  header,
  testID = 'CryptoCardDashboard',
  scrollRef,
  scrollY,
  top,
}: FrameProps) {
  const styles = useStyles(sheet);
  // The navigator's own header is turned off because the bar below takes its place. With both,
  // there would be two headers.
  useNavigationOptions(useNavigation(), NO_HEADER);

  // The bar stands outside the scroll view, so it stays put while the content moves. Without a
  // card id an empty slot as wide as the settings button takes its place, and the account select
  // keeps its position between the two ends. A `header` of null counts as none and brings the
  // default content back.
  return (
    <Screen style={styles.screen} testID={testID}>
      <SystemBars barStyle="light-content" />
      <FullWidth>
        <Bar scrollY={scrollY}>
          <CryptoCardDashboardBackButton />
          {header ?? (
            <>
              <CryptoCardDashboardAccountSelect color="accentWhite" />
              {cardId ? (
                <CryptoCardDashboardSettingsButton cardId={cardId} />
              ) : (
                <View style={styles.slot} />
              )}
            </>
          )}
        </Bar>
      </FullWidth>
      <BaseScrollView
        onScroll={({ nativeEvent }) => scrollY.set(nativeEvent.contentOffset.y)}
        ref={scrollRef}
        withRefresh
      >
        <View style={styles.top}>
          <CryptoCardAnimatedSkinBackground />
          {top}
        </View>
        <View style={styles.body}>{children}</View>
      </BaseScrollView>
    </Screen>
  );
}

type HeaderButtonProps = { Icon: IconDrawing; label: string; onPress: () => void; testID: string };

/**
 * The touch area is the 44 point slot, while the circle drawn in it is 38 wide. The label is
 * needed because the button shows an icon and no text.
 */
export function HeaderButton({ Icon: Drawing, label, ...props }: HeaderButtonProps) {
  const { circle, slot } = useStyles(sheet);
  return (
    <Pressable {...props} accessibilityLabel={label} accessibilityRole="button" style={slot}>
      <View style={circle}>
        <Icon color="accentWhite" Icon={Drawing} size={20} />
      </View>
    </Pressable>
  );
}

function CryptoCardDashboardBackButton() {
  const goBack = useCryptoCardGoBack();
  return (
    <HeaderButton
      Icon={ArrowLeft}
      label={t('navigation.back')}
      onPress={goBack}
      testID="BackButton"
    />
  );
}

function CryptoCardDashboardSettingsButton({ cardId }: { cardId: string }) {
  const navigation = useNavigation();
  // The click is recorded before the screen changes. The id travels as a param, so the settings
  // open for the card chosen by the frame's caller.
  const open = () => {
    cryptoCardCaptureDashboardButtonClick({ button: CryptoCardCaptureDashboardButton.Settings });
    navigation.navigate('CryptoCardDashboardSettings', { cardId });
  };
  return (
    <HeaderButton
      Icon={Settings}
      label={t('cryptoCard.dashboard.menu.title')}
      onPress={open}
      testID="Settings"
    />
  );
}

/**
 * Several numbers depend on each other. The circle sits (44 - 38) / 2 = 3 points inside its slot,
 * so the header's side padding is 3 less than the inset and the visible circle lines up with the
 * inset. The header's height and the padding above `top` are the same sum, so content starts right
 * below the bar. The sheet is pulled up by `RADIUS.xl` and `top` has that much padding at its
 * bottom, so the rounded corners overlap the background and not the content.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0, paddingTop: 0 },
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    height: insets.safeArea.top + CRYPTO_CARD_HEADER_HEIGHT,
    justifyContent: 'space-between',
    left: 0,
    paddingLeft: insets.left - 3,
    paddingRight: insets.right - 3,
    paddingTop: insets.safeArea.top,
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 1,
  },
  fill: { ...Styles.absoluteFill, backgroundColor: TOP_COLOR.ground },
  slot: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  circle: {
    alignItems: 'center',
    backgroundColor: TOP_COLOR.glass,
    borderRadius: 19,
    height: 38,
    justifyContent: 'center',
    width: 38,
  },
  top: {
    paddingBottom: RADIUS.xl,
    paddingTop: insets.safeArea.top + CRYPTO_CARD_HEADER_HEIGHT,
  },
  body: {
    backgroundColor: theme.color.bg,
    borderTopLeftRadius: RADIUS.xl,
    borderTopRightRadius: RADIUS.xl,
    gap: SPACE.m,
    marginTop: -RADIUS.xl,
    paddingBottom: insets.bottom + SPACE.l,
    paddingLeft: insets.left,
    paddingRight: insets.right,
    paddingTop: SPACE.l,
  },
}));
