/*
 * Lists the indicators in two groups, one for each of two fields of the chart store, and lets the
 * user tick at most one per group. The screen reads both picks from the store and hands each
 * `Slot` its list, its pick and the matching setter; a press goes through that setter to the
 * store, and the new pick comes back as a prop. `Slot` holds no state of its own. A second button
 * in a row leads on to the settings of that indicator and carries the route's market along.
 */
import Settings from 'lucide-react-native/icons/settings-2';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonPlain,
  IconCheck,
  Pressable,
  Row,
  Screen,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { TradeIndicator } from '../../core/chart/TradeIndicator';
import { chartStore, chartStoreActions } from '../../core/store/chartStore';

const { Boll, Cci, Dc, Efi, Ema, Macd, Rsi, Sma, Stoch, StochRsi, Volume } = TradeIndicator;
/**
 * The order here is the order of the rows. The two lists share no member, so a `testID` made from
 * the indicator stays unique on the screen.
 */
const MAIN = [Ema, Sma, Boll, Dc];
const SUB = [Volume, Macd, Rsi, Stoch, StochRsi, Cci, Efi];

type SlotProps = {
  indicators: TradeIndicator[];
  /**
   * With `null` no row of the group is ticked.
   */
  selected: TradeIndicator | null;
  /**
   * Gets `null` when the ticked row is pressed: with Ema selected, a press on Ema passes `null`,
   * and a press on Sma passes Sma, which takes Ema's place.
   */
  onSelect: (indicator: TradeIndicator | null) => void;
  title: string;
};

/** Indicators of which the chart shows one, or none when its row is pressed again. */
function Slot({ indicators, onSelect, selected, title }: SlotProps) {
  const navigation = useNavigation();
  const { market } = useRoute<'Indicator'>().params;
  return (
    <View style={{ gap: 12 }}>
      <Text variant="h4">{title}</Text>
      <Row.Container>
        {indicators.map((indicator) => {
          // Goes into the label of the settings button too, as that button shows just an icon.
          const name = t(`indicator.name.${indicator}`);
          const isSelected = indicator === selected;
          return (
            <Row key={indicator}>
              <Pressable
                accessibilityRole="checkbox"
                aria-checked={isSelected}
                onPress={() => onSelect(isSelected ? null : indicator)}
                style={styles.choice}
                testID={`Indicator.${indicator}`}
              >
                <Text color="textHead">{name}</Text>
                {isSelected && <IconCheck size={16} />}
              </Pressable>
              {indicator !== Volume && (
                <ButtonIcon
                  accessibilityLabel={t('indicator.settings', { name })}
                  Button={ButtonPlain}
                  Icon={Settings}
                  onPress={() => navigation.navigate('IndicatorSettings', { indicator, market })}
                  size="s"
                  testID={`IndicatorSettings.${indicator}`}
                />
              )}
            </Row>
          );
        })}
      </Row.Container>
    </View>
  );
}

const styles = Styles.create({
  choice: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8, minHeight: 44 },
});

/** Chooses what the charts show besides prices. */
export function IndicatorScreen() {
  const main = useStore(chartStore, (state) => state.mainIndicator);
  const sub = useStore(chartStore, (state) => state.subIndicator);
  return (
    <Screen testID="Indicator">
      <Screen.Content contentContainerStyle={{ gap: 24, paddingBottom: 24 }}>
        <Slot
          indicators={MAIN}
          onSelect={chartStoreActions().setMainIndicator}
          selected={main}
          title={t('indicator.main')}
        />
        <Slot
          indicators={SUB}
          onSelect={chartStoreActions().setSubIndicator}
          selected={sub}
          title={t('indicator.sub')}
        />
      </Screen.Content>
    </Screen>
  );
}
