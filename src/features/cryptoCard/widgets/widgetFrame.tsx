/*
 * Draws the card around a dashboard widget: a title row that can be pressed, a chevron or a badge
 * beside the title, an optional menu button, and the widget's own content below. Whether
 * `isPinned` is given at all decides between the chevron, which sits inside the pressable title,
 * and the badge, which sits outside it. The menu button passes the widget's `type` to a modal,
 * which either opens the details screen or unpins the widget through `cryptoCardWidgetPin`. The
 * frame itself keeps no state.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import PinOff from 'lucide-react-native/icons/pin-off';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import {
  BadgeInfo,
  BadgeProfit,
  BadgeSimple,
  ButtonIcon,
  ButtonPlainSecondary,
  Icon,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { CryptoCardDashboardWidgetType } from '../core/cryptoCardConstants';
import { CryptoCardDashboardSettingsCell } from '../dashboard/CryptoCardDashboardSettingsCell';
import { cryptoCardWidgetPin } from './widgetList';

/** What every widget is given. */
export type CryptoCardWidgetProps = Pick<ViewProps, 'style'> & {
  /** Said only where the widget is a preview. */
  isPinned?: boolean;
  /**
   * Independent of `isPinned`. Left out, it counts as false and no menu button is drawn.
   */
  isMenuEnabled?: boolean;
};

type OfType = { type: CryptoCardDashboardWidgetType };

type FrameProps = CryptoCardWidgetProps &
  OfType & {
    children: ReactNode;
    /** Of the title. */
    onPress?: () => void;
    testID?: string;
    title: string;
  };

export function CryptoCardWidgetFrame({
  children,
  isMenuEnabled,
  isPinned,
  onPress,
  style,
  type,
  testID,
  title,
}: FrameProps) {
  // In the root view the caller's `style` comes after `frame`, so it wins where both set the same
  // property.
  const { frame, header, heading } = useStyles(sheet);
  return (
    <View style={[frame, style]} testID={testID ?? `CryptoCardWidget/${type}`}>
      <View style={header}>
        <Pressable
          accessibilityRole="button"
          onPress={onPress}
          style={heading}
          testID="WidgetHeader"
        >
          <Text color="text" numberOfLines={1} variant="h5">
            {title}
          </Text>
          {isPinned === undefined && <CryptoCardDashboardWidgetIcon />}
        </Pressable>
        {isPinned !== undefined && <CryptoCardDashboardWidgetIcon isPinned={isPinned} />}
        {isMenuEnabled && <CryptoCardDashboardWidgetMenu type={type} />}
      </View>
      {children}
    </View>
  );
}

/**
 * `undefined` and `false` differ here: without a value a chevron is drawn, with `false` the
 * 'available' badge and with `true` the 'pinned' one. A plain truthiness test would turn the badge
 * of an unpinned preview into a chevron.
 */
function CryptoCardDashboardWidgetIcon({ isPinned }: { isPinned?: boolean }) {
  if (isPinned === undefined) return <Icon color="iconSecondary" Icon={ChevronRight} size={16} />;
  return (
    <BadgeSimple
      Badge={isPinned ? BadgeProfit : BadgeInfo}
      style={{ marginBottom: SPACE.xs }}
      text={t(`cryptoCard.widgets.badge.${isPinned ? 'pinned' : 'available'}`)}
    />
  );
}

function CryptoCardDashboardWidgetMenu({ type }: OfType) {
  return (
    <ButtonIcon
      accessibilityLabel={t('cryptoCard.widgets.menu.label')}
      Button={ButtonPlainSecondary}
      Icon={Ellipsis}
      onPress={() => void modalPresent(WidgetMenuModal, { type })}
      size="s"
      testID="WidgetMenu"
    />
  );
}

/**
 * Each choice resolves the modal first and acts afterwards, while closing it without a choice goes
 * through `onReject`.
 */
function WidgetMenuModal({ onReject, onResolve, payload: { type } }: ModalProps<OfType>) {
  const navigation = useNavigation();
  const configure = () => {
    onResolve();
    navigation.navigate('CryptoCardWidgetDetails', { type });
  };
  // Passes a fixed `false` instead of flipping the current value, so a repeated call leaves the
  // widget unpinned.
  const unpin = () => {
    onResolve();
    cryptoCardWidgetPin(type, false);
  };
  return (
    <ModalInfo
      onClose={onReject}
      testID="CryptoCardWidgetMenu"
      title={t(`cryptoCard.widgets.type.${type}.title`)}
    >
      <CryptoCardDashboardSettingsCell
        Icon={SlidersHorizontal}
        onPress={configure}
        testID="Configure"
        text={t('cryptoCard.widgets.menu.configureText')}
        title={t('cryptoCard.widgets.menu.configure')}
      />
      <CryptoCardDashboardSettingsCell
        Icon={PinOff}
        onPress={unpin}
        testID="Unpin"
        text={t('cryptoCard.widgets.menu.unpinText')}
        title={t('cryptoCard.widgets.unpin')}
      />
    </ModalInfo>
  );
}

/**
 * `heading` takes the width that the badge and the menu leave over and stretches to the header's
 * height of 40, so the whole left part of the row can be pressed, not just the letters of the
 * title.
 */
const sheet = Styles.create(({ theme }) => ({
  frame: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.s,
  },
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, height: 40 },
  heading: { alignItems: 'center', alignSelf: 'stretch', flex: 1, flexDirection: 'row', gap: 2 },
}));
