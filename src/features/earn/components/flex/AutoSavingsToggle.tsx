/*
 * Draws one row that shows a setting and reports the user's wish to change it. It keeps no state:
 * the value and the loading flag come from the parent, and the switch moves once the parent passes
 * a new value. The end of the row shows a loader, a missing mark or the switch, and loading takes
 * precedence over the other two.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  Loader,
  Row,
  SPACE,
  Toggle,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';

type AutoSavingsToggleProps = {
  /**
   * Disables the press on the row and puts a loader in place of the switch, so a second change
   * can't be started from here while one is running.
   */
  isLoading?: boolean;
  /**
   * Receives the wanted state, not the present one: with value true, a press on the row sends
   * false. The switch reports through the same callback.
   */
  onValueChange: (value: boolean) => void;
  style?: StyleProp<ViewStyle>;
  /** Nothing while it isn't known. */
  value: boolean | undefined;
};

/** Whether a flexible plan's interest goes into the plan. */
export function AutoSavingsToggle(props: AutoSavingsToggleProps) {
  const { isLoading, onValueChange, style, value } = props;
  const navigation = useNavigation();
  // The info button leads to a route that may not be registered, so it is drawn just when the
  // navigation has a target.
  const hasInfo = useRouteIsRegistered('EarnFlexOpenLendingInfo');
  const title = t('earn.v2.autoSavings');
  return (
    <Row.Container style={style}>
      <Row
        accessible={value == null}
        disabled={isLoading}
        onPress={() => onValueChange(!value)}
        style={{ minHeight: SPACE.xxxl }}
      >
        <Row.Item position="start">
          <Row.Title color="textHead">{title}</Row.Title>
          {hasInfo && (
            <ButtonInfo
              Button={ButtonPlainSecondary}
              onPress={() => navigation.navigate('EarnFlexOpenLendingInfo')}
              size="xs"
              testID="AutoSavingsInfo"
            />
          )}
        </Row.Item>
        <Row.Item position="end">
          {isLoading ? (
            <Loader size={24} />
          ) : value == null ? (
            <Row.Text>{FORMAT_MISSING}</Row.Text>
          ) : (
            <Toggle
              accessibilityLabel={title}
              onValueChange={onValueChange}
              size="l"
              testID="AutoSavings"
              value={value}
            />
          )}
        </Row.Item>
      </Row>
    </Row.Container>
  );
}
