/*
 * Tells the user that a card was added and leads back to the list. The token from the route finds
 * the card; until there is one, the title and the button show without the text that names it.
 */
import { useBuyCryptoCard } from '#/features/payment/core/api/card';
import { formatCardNumberDisplay, type SavedCard } from '#/features/payment/core/savedCard';
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/**
 * Turns the plain spaces of the formatted number into no-break ones, so "12 34" can't wrap in the
 * middle of the sentence.
 */
function numberOnOneLine({ cardNumber }: SavedCard): string {
  return formatCardNumberDisplay(cardNumber).replaceAll(' ', '\u00a0');
}

export function AddCardSuccessScreen() {
  const navigation = useNavigation();
  const card = useBuyCryptoCard(useRoute<'AddCardSuccess'>().params.token);
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID="AddCardSuccess"
      text={card && t('savedCards.success.text', { card: numberOnOneLine(card) })}
      title={t('savedCards.success.title')}
    >
      <ButtonSimple
        onPress={() => navigation.popTo('SavedCards')}
        testID="AddCardSuccessConfirm"
        text={t('savedCards.button.done')}
      />
    </ScreenStateResult>
  );
}
