/*
 * Shows the card form and hands the resulting token over in one of two ways: as parameters of the
 * convert screen or, with `isReturnBack`, as an event sent before going back.
 */
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { AddCardForm } from '../components/card/AddCardForm';
import { buyCryptoPopToConvert } from '../utils/buyCryptoPopToConvert';

/** Adds the card with which a purchase is about to be paid. */
export function BuyCryptoAddCardScreen() {
  const navigation = useNavigation();
  const { params } = useRoute<'BuyCryptoAddCard'>();
  const handOver = (token: string | undefined) => {
    if (!params?.isReturnBack) {
      return buyCryptoPopToConvert(navigation, { buyCryptoCard: token, type: ConvertType.Buy });
    }
    // Without a token no event is sent, and the screen merely closes.
    if (token) eventBusEmit('buyCryptoCardToken', token);
    navigation.goBack();
  };
  return <AddCardForm isSavingOptional onAdded={handOver} />;
}
