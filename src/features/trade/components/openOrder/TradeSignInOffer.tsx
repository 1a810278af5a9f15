/*
 * Fills the place of content that needs an account with a title and a button that leads to the
 * login screen. The title comes from the caller, so it can name what is missing there.
 */
import { ButtonSimple, ResultNotAuthorized, ResultSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Stands for the orders and positions of nobody. */
export function TradeSignInOffer({ title }: { title: string }) {
  const navigation = useNavigation();
  return (
    <ResultSimple Result={ResultNotAuthorized} testID="TradeSignInOffer" title={title}>
      <ButtonSimple
        onPress={() => navigation.navigate('Login')}
        size="s"
        testID="Login"
        text={t('global.action.login')}
      />
    </ResultSimple>
  );
}
