import type { ReactNode } from 'react';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import type { SupportTransactionType } from '#/features/support/core/supportEnums';
import { historyIsNotFound } from '#/shared/api/core/query/historyPaging';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';

type Texts = {
  title: string;
  authTitle: string;
  authText: string;
  notFoundTitle: string;
  notFoundText?: string;
};

type HistoryDetailsFrameProps<Item> = {
  /** The route's name. */
  name: string;
  /**
   * What follows "screen.historyDetails." in the keys of the screen's texts, which are "title",
   * "state.auth.title" and "state.auth.text". Or the texts themselves.
   */
  texts: string | Texts;
  query: QueryConfig<Item>;
  /** The id for support; the record's `id` when absent. */
  idOf?: (item: Item) => string;
  supportType?: SupportTransactionType;
  /** The content fills the screen and scrolls by itself, as tabs and long lists do. */
  isFilled?: boolean;
  /** Below the sections, at the bottom of the screen. */
  buttons?: (item: Item) => ReactNode;
  /** The sections, which stand below each other. */
  children: (item: Item) => ReactNode;
};

const idOfRecord = (item: unknown) => (item as { id: string }).id;

/** A screen that shows one record of the history, with all its states. */
export function HistoryDetailsFrame<Item>({
  buttons,
  children,
  isFilled,
  idOf = idOfRecord,
  name,
  query,
  supportType,
  texts,
}: HistoryDetailsFrameProps<Item>) {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { data, error, isError, refetch } = useQuery(query, {
    staleTime: 0,
  });
  const { authText, authTitle, notFoundText, notFoundTitle, title } =
    typeof texts === 'string'
      ? {
          authText: t(`screen.historyDetails.${texts}.state.auth.text`),
          authTitle: t(`screen.historyDetails.${texts}.state.auth.title`),
          notFoundText: t('historyDetails.notFound.text'),
          notFoundTitle: t('historyDetails.notFound.title'),
          title: t(`screen.historyDetails.${texts}.title`),
        }
      : texts;

  const id = isLoggedIn && data !== undefined && supportType ? idOf(data) : undefined;
  useNavigationOptions(navigation, {
    headerRight:
      id !== undefined && supportType
        ? () => <SupportTransactionHeaderButton transaction={{ id, type: supportType }} />
        : undefined,
    headerTitle: isLoggedIn ? title : '',
  });

  if (!isLoggedIn) {
    return <ScreenStateNotAuthorized text={authText} title={authTitle} />;
  }
  if (data === undefined) {
    if (historyIsNotFound(error)) {
      return <ScreenStateNotFound text={notFoundText} title={notFoundTitle} />;
    }
    return (
      <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('historyDetails.failed')} />
    );
  }
  const buttonsShown = buttons?.(data);
  return (
    <Screen testID={name}>
      {isFilled ? (
        <Screen.ContentView style={{ gap: SPACE.l, paddingTop: SPACE.m }}>
          {children(data)}
        </Screen.ContentView>
      ) : (
        <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.m }} withRefresh>
          {children(data)}
        </Screen.Content>
      )}
      {buttonsShown && <Screen.ButtonContainer>{buttonsShown}</Screen.ButtonContainer>}
    </Screen>
  );
}
