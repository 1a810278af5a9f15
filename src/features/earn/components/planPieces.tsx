// What the cards, the details and the closing sheets of both kinds of plan are made of.
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonDelete,
  type Color,
  CurrencyIcon,
  LoadFailed,
  Modal,
  ModalConfirm,
  type ModalProps,
  Row,
  Screen,
  ScreenStateLoading,
  ScreenStateNotFound,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/**
 * The ticker as recyclingKey ties the picture to its currency, so a reused list cell does not go
 * on showing the previous one. Until the meta is loaded the url is undefined.
 */
export function EarnCurrencyIcon({ size, ticker }: { size: number; ticker: string }) {
  const { data: currency } = useCurrencyMeta(ticker);
  return <CurrencyIcon recyclingKey={ticker} size={size} url={currency?.image} />;
}

/**
 * Caption and figure arrive as finished text. Nothing is formatted here, so the caller also
 * decides about masking and units.
 */
type EarnPlanHeadProps = { caption: string; figure: string; ticker: string };

/** The figure that matters most, at the top of a plan's details. */
export function EarnPlanHead({ caption, figure, ticker }: EarnPlanHeadProps) {
  return (
    <View style={styles.head}>
      <EarnCurrencyIcon size={48} ticker={ticker} />
      <Text style={styles.caption}>{caption}</Text>
      <Text color="accentGreen" testID="Earn/details/figure" variant="h2">
        {figure}
      </Text>
    </View>
  );
}

type EarnFigureRowProps = { color?: Color; testID?: string; text: string; title: string };

/** A row whose value stands out. */
export function EarnFigureRow({ color = 'textHead', testID, text, title }: EarnFigureRowProps) {
  return (
    <Row>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text color={color} font="InterSemiBold" testID={testID}>
          {text}
        </Row.Text>
      </Row.Item>
    </Row>
  );
}

type EarnPlanAbsentProps = {
  /**
   * Only the fields that are read, so query results of either kind of plan fit. The data is
   * unknown because it is merely compared with undefined.
   */
  query: { data: unknown; isError: boolean; isFetching: boolean; refetch: () => unknown };
};

/** Stands for the screen of a plan that the query doesn't have: not yet, or not any more. */
export function EarnPlanAbsent({ query }: EarnPlanAbsentProps) {
  const { t } = useTranslation();
  const { name } = useRoute();
  // Comes first, so a failed query offers a retry even if it still holds older data or is fetching
  // again.
  if (query.isError) {
    return (
      <Screen testID={name}>
        <Screen.Content contentContainerStyle={styles.centre}>
          <LoadFailed onRetry={query.refetch} title={t('lendingDetails.failed')} />
        </Screen.Content>
      </Screen>
    );
  }
  // A list that is being fetched again may be about to bring the plan, for example one just
  // opened. So "gone" is said only when data is there and no fetch is running. Data of null counts
  // as an answer.
  if (query.data === undefined || query.isFetching) return <ScreenStateLoading />;
  return (
    <ScreenStateNotFound
      Screen={Screen}
      text={t('lendingDetails.gone.text')}
      title={t('lendingDetails.gone.title')}
    />
  );
}

/**
 * Takes just the two ways out of a modal. A caller that has a payload turns it into title, text
 * and children itself.
 */
type EarnCloseSheetProps = Pick<ModalProps, 'onReject' | 'onResolve'> & {
  children?: ReactNode;
  testID: string;
  text?: string;
  title: string;
};

/** Asks before a plan is closed. */
export function EarnCloseSheet(props: EarnCloseSheetProps) {
  // The sheet only asks. Confirming resolves without a value and keeping the plan rejects, so the
  // request that closes it has to follow in the caller.
  const { children, onReject, onResolve, testID, text, title } = props;
  const { t } = useTranslation();
  return (
    <ModalConfirm
      Button={ButtonDelete}
      closeText={t('lendingDetails.keep')}
      confirmText={t('lendingDetails.close')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID={testID}
    >
      <Modal.Title>{title}</Modal.Title>
      {text && <Modal.Text>{text}</Modal.Text>}
      {children}
    </ModalConfirm>
  );
}

const styles = Styles.create({
  head: { alignItems: 'center', gap: SPACE.xs, paddingVertical: SPACE.s },
  caption: { marginTop: SPACE.s },
  centre: { justifyContent: 'center' },
});
