/*
 * Loads the selectable logout times and draws one radio row for each. The component keeps no
 * selection itself: value marks the chosen row and onSelect reports a press to the parent.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LoadFailed, RatioField, ScreenStateLoading } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { durationFromMinutes } from '#/shared/time/duration';
import { durationFormatExplicit } from '#/shared/time/durationFormat';
import { logoutTimesQuery } from '../core/api/logoutTimes';

type LogoutTimeListProps = {
  /** In minutes. */
  value?: number | null;
  onSelect: (minutes: number) => void;
};

/** The idle times after which the exchange can sign the user out. */
export function LogoutTimeList({ value, onSelect }: LogoutTimeListProps) {
  const { data: times, isError, refetch } = useQuery(logoutTimesQuery());

  // The error shows only when there are no times at all, so a failed refetch leaves a loaded list
  // in place.
  if (!times && isError) return <LoadFailed onRetry={refetch} title={t('logoutTime.failed')} />;
  if (!times) {
    return (
      <View style={{ flexGrow: 1, minHeight: 120 }}>
        <ScreenStateLoading />
      </View>
    );
  }
  // With null or undefined as value no row is selected. Minutes also serve as the key, so they
  // must be unique.
  return times.map(({ minutes }, index) => (
    <RatioField
      isLast={index === times.length - 1}
      isSelected={minutes === value}
      key={minutes}
      onPress={() => onSelect(minutes)}
      testID={`LogoutTime-${minutes}`}
      text={durationFormatExplicit(durationFromMinutes(minutes), t)}
    />
  ));
}
