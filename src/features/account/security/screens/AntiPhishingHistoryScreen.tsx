/*
 * Shows the user's anti-phishing codes with their dates as a two-column table. The query delivers
 * the entries, the screen turns their order round, and the same row component draws both the
 * column titles and the entries.
 */
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  LoadFailed,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { AntiPhishingHistoryRow } from '../components/antiPhishing/AntiPhishingHistoryRow';
import { antiPhishingHistoryQuery } from '../core/api/antiPhishing';

/** The user's anti-phishing codes, the newest first. */
export function AntiPhishingHistoryScreen() {
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const { data, isError, refetch } = useQuery(antiPhishingHistoryQuery());
  // Called above the early returns, because hooks must run on every render, and so it also applies
  // while the codes load.
  useScreenshotSecureScreen();
  // The copy matters: `reverse` works in place and would otherwise reorder the array held in the
  // query's cache. Entries A, B, C become C, B, A, and missing data becomes an empty list.
  const entries = [...(data?.antiPhishingCodeHistory ?? [])].reverse();

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!data && !isError) return <ScreenStateLoading />;
  // No entries can mean a failed load or an empty history, so `data` decides which message
  // appears. Of three entries the first two get a border and the last does not.
  return (
    <Screen testID={name}>
      <Screen.Content withRefresh>
        <Text.Heading style={{ paddingBottom: SPACE.s }}>
          {t('antiPhishing.history.title')}
        </Text.Heading>
        {!data && <LoadFailed onRetry={refetch} title={t('antiPhishing.history.failed')} />}
        {data && entries.length === 0 && <ResultSimple title={t('antiPhishing.history.empty')} />}
        {entries.length > 0 && (
          <AntiPhishingHistoryRow
            title={t('antiPhishing.history.code')}
            value={t('antiPhishing.history.date')}
          />
        )}
        {entries.map(({ code, date }, index) => (
          <AntiPhishingHistoryRow
            key={`${date}-${code}`}
            showBorder={index < entries.length - 1}
            title={code}
            value={dateFormatSeconds(date)}
          />
        ))}
      </Screen.Content>
    </Screen>
  );
}
