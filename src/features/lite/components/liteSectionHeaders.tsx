/*
 * Headers for the sections of lite screens, and the secondary button colours that go with them.
 * Where a press on a header leads is up to the caller, through onPress. The history button is
 * different: it navigates by itself to the given category, after an optional callback, and renders
 * nothing for a guest. The overview header puts a title and a small link beside that button and
 * hands the history props on to it.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import History from 'lucide-react-native/icons/history';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import type { LiteCaptureHistoryButtonSource } from '#/shared/appMode/liteCapture';
import type { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  buttonPrimaryVariant,
  colorWithOpacity,
  Icon,
  type IconDrawing,
  IconFramed,
  Pressable,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { liteHistoryNavigate } from '../utils/liteHistoryNavigate';

/**
 * The resting and the pressed background are the same colour, so a press does not change the
 * background of this variant.
 */
export const LiteButtonSecondary = buttonPrimaryVariant('LiteButtonSecondary', ({ color }) => {
  const background = colorWithOpacity(color.accentBlackInvert, 0.2);
  return {
    backgroundColor: background,
    backgroundColorPressed: background,
    contentColor: 'textHead',
  };
});

type LiteSectionHeaderProps = {
  Icon: IconDrawing;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  text: string;
  title: string;
};

/**
 * Icon is taken out under the name Drawing so that the Icon used for the chevron below is still
 * the design system's component.
 */
export function LiteSectionHeader({ Icon: Drawing, ...props }: LiteSectionHeaderProps) {
  return (
    <Pressable onPress={props.onPress} style={[styles.column, props.style]} testID={props.testID}>
      <View style={styles.row}>
        <IconFramed Icon={Drawing} />
        <Text style={styles.title} variant="h5">
          {props.title}
        </Text>
        <Icon Icon={ChevronRight} />
      </View>
      <Text color="textHint" variant="body-s">
        {props.text}
      </Text>
    </Pressable>
  );
}

type LiteSectionHeaderSmallProps = Pick<LiteSectionHeaderProps, 'onPress' | 'style' | 'testID'> & {
  title: string;
};

/**
 * The style is taken out of the rest and merged after the row style. Left in the spread, it would
 * be replaced by the style prop that follows, and the caller's spacing would be lost.
 */
export function LiteSectionHeaderSmall({ title, style, ...props }: LiteSectionHeaderSmallProps) {
  return (
    <Pressable {...props} style={[styles.row, style]}>
      <Text style={styles.title} variant="h5">
        {title}
      </Text>
      <Icon Icon={ChevronRight} />
    </Pressable>
  );
}

type LiteSectionHeaderActionsProps = {
  historyCategory: LiteHistoryCategory;
  historySource: LiteCaptureHistoryButtonSource;
  /** Runs before the history opens. */
  onHistoryPress?: () => void;
};

/** The way to the part of the history that belongs to a section; a guest has none. */
export function LiteSectionHeaderActions(props: LiteSectionHeaderActionsProps) {
  const { historyCategory, historySource, onHistoryPress } = props;
  const navigation = useNavigation();
  // The check comes after useNavigation, so both hooks run for guests too and their order stays
  // the same when the user logs in.
  if (!useIsLoggedIn()) return null;
  return (
    <ButtonIcon
      accessibilityLabel={t('lite.history')}
      Button={ButtonPlainPrimary}
      Icon={History}
      onPress={() => {
        // The callback is not awaited: the navigation follows at once, even if the callback has
        // started something that takes longer.
        onHistoryPress?.();
        liteHistoryNavigate(navigation, historyCategory, historySource);
      }}
      testID="History"
    />
  );
}

type LiteOverviewHeaderProps = LiteSectionHeaderActionsProps & {
  onPress: () => void;
  testID?: string;
  text: string;
  title: string;
};

export function LiteOverviewHeader(props: LiteOverviewHeaderProps) {
  // What remains in history is the props of LiteSectionHeaderActions. A prop added to this header
  // has to be taken out here as well, or it is passed on to the history button.
  const { onPress, testID, text, title, ...history } = props;
  return (
    <View style={styles.overview}>
      <View style={styles.overviewTexts}>
        <Text.Heading variant="h3">{title}</Text.Heading>
        <Pressable onPress={onPress} style={styles.link} testID={testID}>
          <Text variant="body-xs">{text}</Text>
          <Icon Icon={ChevronRight} size={16} />
        </Pressable>
      </View>
      <LiteSectionHeaderActions {...history} />
    </View>
  );
}

/**
 * The title takes the free width, which pushes the chevron to the end of the row. The link is
 * aligned to the start, so its pressable area is as wide as its content instead of the whole
 * column.
 */
const styles = Styles.create({
  column: { gap: SPACE.s },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  title: { flex: 1 },
  overview: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  overviewTexts: { flex: 1, gap: SPACE.xs },
  link: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: SPACE.xs },
});
