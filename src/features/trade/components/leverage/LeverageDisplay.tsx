/*
 * Draws one box with a title that names the highest leverage, the current value and, where
 * getLeverageMeta knows one, its risk. Until a leverage is given, placeholders stand in for the
 * value and the risk, while the title is already shown.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  BoneHeading,
  BoneText,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { t } from '#/shared/localization/t';
import { getLeverageMeta } from '../../core/collateral/leverage';

/**
 * The label is also part of the translation key and of the test IDs.
 */
type LeverageDisplayProps = {
  /** The kind of trading that the leverage counts for. */
  label: 'futures' | 'margin';
  /** Nothing while it loads. */
  leverage: string | undefined;
  /**
   * Goes into the title only; the leverage isn't limited by it.
   */
  maxLeverage: number;
  style?: StyleProp<ViewStyle>;
};

/**
 * Shrinks long text instead of wrapping it, so that a long translation doesn't make one box taller
 * than its neighbour.
 */
const ONE_LINE = { adjustsFontSizeToFit: true, numberOfLines: 1 } as const;

/** One leverage with its risk; boxes in a row share its width. */
export function LeverageDisplay({ label, leverage, maxLeverage, style }: LeverageDisplayProps) {
  const styles = useStyles(sheet);
  // Without a known risk the line is left out. Low keeps the default colour, and any other risk is
  // red.
  const risk = getLeverageMeta(leverage)?.risk;
  return (
    <View style={[styles.box, style]}>
      <Text {...ONE_LINE} color="textHead">
        {t(`account.leverage.new.${label}`, { value: maxLeverage })}
      </Text>
      {leverage ? (
        <>
          <Text testID={`AccountLeverageModalValue-${label}`} variant="h2">
            {formatLeverage(leverage)}
          </Text>
          {risk && (
            <Text
              {...ONE_LINE}
              color={risk === 'low' ? undefined : 'accentRed'}
              testID={`AccountLeverageModalRisk-${label}`}
              variant="body-xs"
            >
              {t(`account.leverage.risk.${risk}`)}
            </Text>
          )}
        </>
      ) : (
        <Skeleton style={styles.skeleton}>
          <BoneHeading style={styles.valueBone} type="h3" />
          <BoneText size="s" style={styles.riskBone} />
        </Skeleton>
      )}
    </View>
  );
}

/**
 * With flex 1 and a minimum width of 0, boxes in a row can shrink below the width of their text
 * and stay equally wide.
 */
const sheet = Styles.create(({ theme }) => ({
  box: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    flex: 1,
    gap: 2,
    minWidth: 0,
    padding: SPACE.m,
  },
  skeleton: { alignItems: 'center', width: '100%' },
  valueBone: { width: 56 },
  riskBone: { width: 72 },
}));
