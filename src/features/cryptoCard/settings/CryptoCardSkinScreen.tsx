/*
 * Lets the user pick a design for a card, with a preview, and saves it. The gate supplies an
 * opened account, with which the cards are loaded next to the list of skins; one card that can
 * take a design is then chosen and handed to the picker. The picker holds the choice in local
 * state until the save button sends it. Where no card fits, a result screen stands in, with a way
 * to order a card if the provider has designs.
 */
import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { Picture } from '#/platform/Picture';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonSimple,
  COLOR_TRANSPARENT,
  Pressable,
  RADIUS,
  ResultInfo,
  Screen,
  ScreenStateAbsent,
  ScreenStateResult,
  SPACE,
  Styles,
  Text,
  useStore,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CryptoCardFace } from '../components/CryptoCardFace';
import {
  type CryptoCardRecord,
  type CryptoCardSkin,
  cryptoCardSkinListQuery,
  cryptoCardSkinPatchMutation,
  cryptoCardsQuery,
} from '../core/api/cryptoCards';
import { cryptoCardCaptureDesignUpdate } from '../core/cryptoCardCapture';
import { CRYPTO_CARD_HEIGHT, CRYPTO_CARD_WIDTH } from '../core/cryptoCardConstants';
import { cryptoCardProviderSupportsSkins } from '../core/cryptoCardProviders';
import { cryptoCardDashboardSelectCard, cryptoCardIsDisposable } from '../core/cryptoCardRules';
import { cryptoCardStore } from '../core/cryptoCardStore';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { getIpxImageUrl } from '../utils/getIpxImageUrl';

type CellProps = Pick<ViewProps, 'style'> & {
  isSelected: boolean;
  onPress: (skin: CryptoCardSkin) => void;
  value: CryptoCardSkin;
};

/**
 * The frame's border has the same width in both states and merely turns transparent when not
 * selected, so choosing a skin doesn't shift the picture.
 */
function CryptoCardSkinCell({ isSelected, onPress, style, value }: CellProps) {
  const { color } = useTheme();
  return (
    <Pressable
      aria-checked={isSelected}
      onPress={() => onPress(value)}
      role="radio"
      style={[styles.cell, style]}
      testID={`Skin/${value.id}`}
    >
      <View style={[styles.frame, { borderColor: isSelected ? color.link : COLOR_TRANSPARENT }]}>
        <Picture
          source={getIpxImageUrl({ imageUrl: value.imageUrlFront, width: 100 })}
          style={styles.picture}
        />
      </View>
      <Text
        color={isSelected ? 'textHead' : 'text'}
        numberOfLines={1}
        style={styles.name}
        variant="body-s"
      >
        {value.name}
      </Text>
    </Pressable>
  );
}

type ListProps = {
  onValueChange: (skin: CryptoCardSkin) => void;
  selectedValue: CryptoCardSkin;
  values: CryptoCardSkin[];
};

function CryptoCardSkinList({ onValueChange, selectedValue, values }: ListProps) {
  // Stays 0 until the first layout is measured, and no cell is drawn before that, so cells don't
  // appear at a wrong size first.
  const [width, setWidth] = useState(0);
  // Fits as many cells as there are thirds of a card's width in the grid. With a card width of
  // 300, a grid of 350 gives floor(350 / 100) = 3 columns of 33.3% each. The lower bound of 1
  // keeps a very narrow grid from dividing by zero when the percentage is worked out.
  const columns = Math.max(1, Math.floor(width / (CRYPTO_CARD_WIDTH / 3)));
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      role="radiogroup"
      style={styles.grid}
    >
      {width > 0 &&
        values.map((skin) => (
          <CryptoCardSkinCell
            isSelected={skin.id === selectedValue.id}
            key={skin.id}
            onPress={onValueChange}
            style={{ width: `${100 / columns}%` }}
            value={skin}
          />
        ))}
    </View>
  );
}

/**
 * Captures the outcome either way, with a null error for success, and passes a failure on to the
 * caller.
 */
function skinSet(cardId: string, skinId: string): Promise<void> {
  return mutationExecute(cryptoCardSkinPatchMutation(), { cardId, skinId }).then(
    () => cryptoCardCaptureDesignUpdate({ error: null, skinId }),
    (error) => {
      cryptoCardCaptureDesignUpdate({ error: captureErrorMake(error), skinId });
      // Without this the handler would turn the failure into a resolved promise, and the action
      // would take it for a success.
      throw error;
    },
  );
}

function SkinPicker({ card, skins }: { card: CryptoCardRecord; skins: CryptoCardSkin[] }) {
  const navigation = useNavigation();
  const { name } = useRoute();
  // Read from the card on mount and not again, so a card that is refetched while the user is
  // choosing doesn't overwrite the choice. The preview lays this skin over the card's own.
  const [skin, setSkin] = useState(card.skin);
  const save = useAction(() => skinSet(card.id, skin.id), {
    whereToLook: t('cryptoCard.CardSkin.whereToLook'),
  });
  const confirm = async () => {
    // Saving the design that the card already has sends no request and just goes back.
    if (skin.id !== card.skin.id) await save.run();
    navigation.goBack();
  };
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xxl }} withRefresh>
        <CryptoCardFace card={{ ...card, skin }} style={styles.preview} />
        <CryptoCardSkinList onValueChange={setSkin} selectedValue={skin} values={skins} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={save.isPending}
          onPress={confirm}
          testID="SkinSave"
          text={t('global.action.save')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function Designs({ account: { accountId, provider } }: { account: CryptoCardOpenedAccount }) {
  const navigation = useNavigation();
  const { params } = useRoute<'CryptoCardSkin'>();
  const lastCardId = useStore(cryptoCardStore, (state) => state.lastCardId);
  const cards = useQuery(cryptoCardsQuery({ accountId }));
  const skins = useQuery(cryptoCardSkinListQuery());

  // Both lists are needed: the cards to find the one to dress, the skins to fill the grid.
  if (!cards.data || !skins.data) {
    return <ScreenStateAbsent queries={[cards, skins]} title={t('cryptoCard.CardSkin.failed')} />;
  }
  const hasDesigns = cryptoCardProviderSupportsSkins(provider);
  // A provider without designs empties this list whatever cards there are, which leads to the
  // result screen without the order button.
  const dressable = cards.data.filter((card) => hasDesigns && !cryptoCardIsDisposable(card));
  // The card named by the route comes before the one last remembered in the store.
  const card = cryptoCardDashboardSelectCard(dressable, params?.cardId ?? lastCardId);
  // The key remounts the picker for another card; otherwise it would keep the skin chosen for the
  // previous one.
  if (card) return <SkinPicker card={card} key={card.id} skins={skins.data} />;
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="CryptoCardSkinNoCard"
      text={t('cryptoCard.CardSkin.noCard.text')}
      title={t('cryptoCard.CardSkin.noCard.title')}
    >
      {hasDesigns && (
        <ButtonSimple
          onPress={() => navigation.navigate('CryptoCardOrder')}
          testID="OrderCard"
          text={t('cryptoCard.order.title')}
        />
      )}
    </ScreenStateResult>
  );
}

export function CryptoCardSkinScreen() {
  const { params } = useRoute<'CryptoCardSkin'>();
  return (
    <CryptoCardGate currency={params?.currency}>
      {(account) => <Designs account={account} />}
    </CryptoCardGate>
  );
}

const styles = Styles.create({
  preview: { alignSelf: 'center', marginTop: SPACE.l },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACE.m },
  cell: { gap: SPACE.xs, paddingHorizontal: SPACE.xxs },
  frame: {
    aspectRatio: CRYPTO_CARD_WIDTH / CRYPTO_CARD_HEIGHT,
    borderRadius: RADIUS.s,
    borderWidth: 2,
    padding: 2,
  },
  picture: { borderRadius: RADIUS.xs, height: '100%', objectFit: 'cover', width: '100%' },
  name: { textAlign: 'center' },
});
