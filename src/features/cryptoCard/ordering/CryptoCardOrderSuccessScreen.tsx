/*
 * Confirms that a physical card has been ordered and shows the expected day of delivery once it is
 * known. The card id from the route serves twice: to query the delivery, and to open the card when
 * the button is pressed.
 */
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dayFormat } from '#/shared/time/dateFormat';
import { cryptoCardDeliveryQuery } from '../core/api/cryptoCardOrders';
import { cryptoCardOrderNavigateAfterSuccess } from './orderNavigation';

/** Follows the order of a physical card. */
export function CryptoCardOrderSuccessScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'CryptoCardOrderSuccess'>();
  const { cardId: id } = params;
  // The hook has to run in any case, so without an id it gets a configuration that skips the
  // request.
  const delivery = useQuery(id ? cryptoCardDeliveryQuery({ id }) : queryConfigSkip()).data;
  const expectedAt = delivery?.expectedAt;
  // The loose comparison covers both null and undefined. The undated text therefore also serves
  // while the delivery loads or when its query fails, and the screen needs no loading or error
  // state.
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={
        expectedAt == null
          ? t('cryptoCard.order.success.textUndated')
          : t('cryptoCard.order.success.text', { date: dayFormat(expectedAt) })
      }
      title={t('cryptoCard.order.success.title')}
    >
      <ButtonSimple
        onPress={() => cryptoCardOrderNavigateAfterSuccess(navigation, params.cardId)}
        testID="GoToCard"
        text={t('cryptoCard.order.success.button')}
      />
    </ScreenStateResult>
  );
}
