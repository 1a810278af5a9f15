import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import {
  LoadFailed,
  ResultNotFound,
  ResultSimple,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotFound,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type ChartMarketMissingProps = {
  /** Why the market couldn't be loaded; nothing while it still may come. */
  error: Error | null;
  onRetry: () => unknown;
  testID: string;
};

/** Stands for the order form and the book of a market that is unknown or didn't load. */
export function TradeMarketMissing({ error, onRetry }: Omit<ChartMarketMissingProps, 'testID'>) {
  return apiErrorIsNotFound(error) ? (
    <ResultSimple
      Result={ResultNotFound}
      style={{ paddingVertical: 48 }}
      text={t('chart.screen.notFound.text')}
      title={t('chart.screen.notFound.title')}
    />
  ) : (
    <LoadFailed onRetry={onRetry} title={t('chart.screen.failed.title')} />
  );
}

/** Stands for a screen as long as its market isn't there: it loads, it failed to, or there is none. */
export function ChartMarketMissing({ error, onRetry, testID }: ChartMarketMissingProps) {
  if (!error) return <ScreenStateLoading testID={testID} />;
  if (apiErrorIsNotFound(error)) {
    return (
      <ScreenStateNotFound
        text={t('chart.screen.notFound.text')}
        title={t('chart.screen.notFound.title')}
      />
    );
  }
  return <ScreenStateFailed onRetry={onRetry} title={t('chart.screen.failed.title')} />;
}
