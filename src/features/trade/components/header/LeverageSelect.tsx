import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { StyleProp, ViewStyle } from 'react-native';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { Icon, modalLazy, modalPresent, Styles } from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import type { FormatValue } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { tradeCaptureLeverageClick } from '../../utils/analytics/tradeCapture';
import { TradeButton } from '../orderBook/TradeButton';

const AccountLeverageModal = modalLazy(() =>
  import('../leverage/AccountLeverageModal').then((m) => m.AccountLeverageModal),
);

type LeverageSelectProps = {
  /** Nothing while it loads. */
  leverage: FormatValue;
  /** In place of the account's leverage settings. */
  onPress?: () => void;
  /** Where the button stands, for analytics. */
  source: string;
  style?: StyleProp<ViewStyle>;
  tradeMode: TradeMode;
};

/** Shows the leverage and lets the user change it. */
export function LeverageSelect({
  leverage,
  onPress,
  source,
  style,
  tradeMode,
}: LeverageSelectProps) {
  const { futures, margin } = useAppFeatures();
  const text = formatLeverage(leverage);
  const press = () => {
    tradeCaptureLeverageClick(source);
    if (onPress) onPress();
    else void modalPresent(AccountLeverageModal, { tradeMode });
  };
  return (
    <TradeButton
      accessibilityLabel={t('trade.header.leverage', { leverage: text })}
      disabled={!featureIsEnabled(margin) && !featureIsEnabled(futures)}
      onPress={press}
      style={[styles.button, style]}
      testID="LeverageSelect"
    >
      <TradeButton.Text numberOfLines={1} style={styles.text}>
        {text}
      </TradeButton.Text>
      <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
    </TradeButton>
  );
}

const styles = Styles.create({
  button: { borderRadius: 10, justifyContent: 'space-between', width: 72 },
  text: { flex: 1 },
});
