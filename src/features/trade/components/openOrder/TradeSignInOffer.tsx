import { ButtonSimple, ResultNotAuthorized, ResultSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Stands for the orders and positions of nobody. */
export function TradeSignInOffer({ title }: { title: string }) {
  const { t } = useTranslation();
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
