/*
 * Shows a sign-in attempt as two lines beside a device icon: the device with the outcome, then the
 * place with the time. Both lines share the layout styles from besideOrBelow, so they are arranged
 * in the same way.
 */
import { View } from 'react-native';
import { besideOrBelow, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { LoginRecord } from '../../core/api/accountSessions';
import { userAgentDescribe } from '../../utils/userAgentDescribe';
import { DeviceIcon } from './DeviceIcon';

/** One attempt to sign in. */
export function LoginHistoryRow({ record }: { record: LoginRecord }) {
  const styles = useStyles(sheet);
  // These three styles are placed after the sheet's own in each array, so where both set a
  // property the ones from besideOrBelow win.
  const { line, name, value } = besideOrBelow();
  const { country, date, ipAddress, isSuccessful, userAgent } = record;
  return (
    <View style={styles.row} testID="LoginHistoryRow">
      <DeviceIcon color="iconSecondary" userAgent={userAgent} />
      <View style={styles.texts}>
        <View style={[styles.line, line]}>
          <Text color="textHead" font="InterMedium" numberOfLines={1} style={[styles.name, name]}>
            {userAgentDescribe(userAgent) ?? t('activeSessions.device.unknown')}
          </Text>
          {typeof isSuccessful === 'boolean' && (
            <Text color={isSuccessful ? 'conditionSuccess' : 'conditionError'} style={value}>
              {isSuccessful ? t('loginHistory.success') : t('loginHistory.refused')}
            </Text>
          )}
        </View>
        <View style={[styles.line, line]}>
          <Text numberOfLines={1} style={[styles.name, name]} variant="body-s">
            {[country, ipAddress].filter(Boolean).join(', ')}
          </Text>
          <Text style={value} variant="body-s">
            {dateFormatSeconds(date)}
          </Text>
        </View>
      </View>
    </View>
  );
}

/**
 * name takes the free width of its line, which leaves the outcome or the time at the end.
 */
const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingVertical: SPACE.m,
  },
  texts: { flex: 1, gap: SPACE.xxs },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  name: { flex: 1 },
}));
