/*
 * Runs the Pizza Day activity page: what it pays, how far the account has come, and a button to
 * join. The gate supplies an opened account, and the shared Pizza Day hook supplies the activity
 * list, the progress and the reward text. Until progress is there the page shows either that the
 * activity is over or a waiting state; afterwards it shows the targets, with the join button
 * giving way to a notice once the account has joined.
 */
import Pizza from 'lucide-react-native/icons/pizza';
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  AlertSimple,
  AlertSuccess,
  ButtonSimple,
  backgroundImageStyle,
  Icon,
  RADIUS,
  ResultSimple,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { cryptoCardActivityParticipateMutation } from '../core/api/cryptoCardPromos';
import { CRYPTO_CARD_PIZZA_DAY_ACTIVITY } from '../core/cryptoCardConstants';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { CryptoCardPizzaDayTargets, useCryptoCardPizzaDay } from './pizzaDay';

export function CryptoCardPizzaDayScreen() {
  return <CryptoCardGate>{(account) => <PizzaDay {...account} />}</CryptoCardGate>;
}

function PizzaDay({ accountId, currency }: CryptoCardOpenedAccount) {
  const { list, progress, reward } = useCryptoCardPizzaDay(accountId);
  // Remembers a successful join for as long as this screen is mounted, for use when the progress
  // data doesn't say whether the account has joined.
  const [hasJoined, setHasJoined] = useState(false);
  const join = useAction(
    async () => {
      const id = CRYPTO_CARD_PIZZA_DAY_ACTIVITY;
      await mutationExecute(cryptoCardActivityParticipateMutation(), { accountId, id });
    },
    {
      onDone: () => setHasJoined(true),
      whereToLook: t('cryptoCard.pizzaDay.whereToLook'),
    },
  );
  const title = t('cryptoCard.pizzaDay.title');

  // The reward is also missing while the list loads, so `list.data` is needed to tell "over" from
  // "not known yet". A loaded list without the activity means over; the rest, such as loading or a
  // failure of either query, goes to the waiting state.
  if (!progress.data) {
    return (
      <CryptoCardPage title={title}>
        {list.data && !reward ? (
          <ResultSimple title={t('cryptoCard.pizzaDay.over')} />
        ) : (
          <CryptoCardPageWaiting
            failed={t('cryptoCard.pizzaDay.failed')}
            queries={[list, progress]}
          />
        )}
      </CryptoCardPage>
    );
  }
  const { isRewarded } = progress.data;
  // The loaded value wins, even when it is false; the local flag counts just for null or
  // undefined. With `isJoined` undefined, a finished join makes this true and the button goes away
  // at once.
  const isJoined = progress.data.isJoined ?? hasJoined;
  // The rewarded text sits inside the joined notice, so `isRewarded` shows nothing by itself while
  // `isJoined` is false.
  return (
    <CryptoCardPage
      buttons={
        !isJoined && (
          <ButtonSimple
            loading={join.isPending}
            onPress={join.run}
            testID="Join"
            text={t('cryptoCard.pizzaDay.join')}
          />
        )
      }
      text={t('cryptoCard.pizzaDay.text', { reward })}
      title={title}
    >
      <View style={styles.hero}>
        <Icon color="accentWhite" Icon={Pizza} size={72} />
        <Text color="accentWhite" variant="h1">
          {reward}
        </Text>
      </View>
      {isJoined && (
        <AlertSimple
          Alert={AlertSuccess}
          text={t(`cryptoCard.pizzaDay.${isRewarded ? 'rewarded' : 'joined'}`, { reward })}
        />
      )}
      <CryptoCardSettingsGroup style={styles.targets}>
        <CryptoCardPizzaDayTargets currency={currency} progress={progress.data} />
      </CryptoCardSettingsGroup>
      <Text variant="body-s">{t('cryptoCard.pizzaDay.rules')}</Text>
    </CryptoCardPage>
  );
}

const styles = Styles.create({
  hero: {
    ...backgroundImageStyle('linear-gradient(135deg, #f59e0b, #dc2626)'),
    alignItems: 'center',
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    paddingVertical: SPACE.xxl,
  },
  targets: { paddingVertical: SPACE.l },
});
