/*
 * Introduces gift cards with two rows of moving pictures, a description and three steps. Showing
 * the screen is enough to mark it as seen in the gift card store, whether or not the button is
 * pressed. The button replaces this screen with the catalogue, so the way back from there does not
 * lead here again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Picture } from '#/platform/Picture';
import { reducedMotion } from '#/platform/reducedMotion';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  ButtonSimple,
  motion,
  RemoveInsets,
  Screen,
  Skeleton,
  SPACE,
  StepperStatic,
  Styles,
  Text,
  useOnce,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type GiftCardBanner, giftCardBannersQuery } from '../core/api/giftCardCatalogue';
import { giftCardStoreActions } from '../core/giftCardStore';

/**
 * Must equal the outer width of an item in the styles below: 90 plus a margin of 4 on both sides.
 */
const ITEM_WIDTH = 98;
/** Milliseconds in which a row moves on by one picture. */
const ITEM_TIME = 4000;
/**
 * Pictures in one set. A row holds two sets, so it has 28 places.
 */
const ROW_LENGTH = 14;

/**
 * A bone covers the place until the picture has loaded. Without an image, or when loading fails,
 * it stays.
 */
function ImageComponent({ image }: { image?: string }) {
  const [isThere, setIsThere] = useState(false);
  return (
    <View style={styles.item}>
      {!isThere && <BaseBone style={Styles.absoluteFill} />}
      {image && <Picture onLoad={() => setIsThere(true)} source={image} style={styles.picture} />}
    </View>
  );
}

/** Each row holds its pictures twice, so that its end looks like its start. Without pictures, bones move. */
function TwoAnimatedRows({ banners }: { banners?: GiftCardBanner[] }) {
  // Places count from 0 to 27, and the remainder makes place 14 repeat place 0. Row 0 takes the
  // banners with even numbers and row 1 the odd ones, wrapping round at the end: with 5 banners,
  // row 0 shows 0, 2, 4, 1, 3, 0 and so on. While banners are undefined the index is not computed
  // at all.
  const places = Array.from({ length: 2 * ROW_LENGTH }, (_, place) => place);
  return (
    <RemoveInsets noHorizontal style={styles.window}>
      <Skeleton style={styles.rows}>
        {[0, 1].map((row) => (
          <View
            key={row}
            style={[styles.row, !reducedMotion() && [styles.moving, row === 1 && styles.backwards]]}
          >
            {places.map((place) => (
              <ImageComponent
                key={place}
                image={banners?.[(2 * (place % ROW_LENGTH) + row) % banners.length]?.image}
              />
            ))}
          </View>
        ))}
      </Skeleton>
    </RemoveInsets>
  );
}

export function GiftCardLandingScreen() {
  const navigation = useNavigation();
  // Pending shows the rows with bones. After a failure or an empty answer the rows are left out,
  // which also keeps the remainder by the number of banners away from zero.
  const { data: banners, isPending } = useQuery(giftCardBannersQuery());
  useOnce(() => {
    giftCardStoreActions().setWasLandingScreenShown(true);
    return true;
  });
  const steps = ['choose', 'pay', 'spend'].map((step) => ({
    title: t(`giftcard.landing.${step}.title`),
    text: t(`giftcard.landing.${step}.text`),
  }));

  return (
    <Screen testID="GiftCardLanding">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }} tabIndex={0}>
        {(isPending || !!banners?.length) && <TwoAnimatedRows banners={banners} />}
        <View style={{ gap: SPACE.s }}>
          <Text variant="h2">{t('giftcard.landing.title')}</Text>
          <Text>{t('giftcard.create.description')}</Text>
        </View>
        <View style={{ gap: SPACE.l }}>
          <Text variant="h4">{t('giftcard.landing.howItWorks')}</Text>
          <StepperStatic steps={steps} />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.replace('GiftCardCreate')}
          testID="Continue"
          text={t('giftcard.landing.action')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * A row is 2 × 14 × 98 = 2744 wide, so the shift by half is 1372, exactly one set of pictures, and
 * the jump back to the start can't be seen. It takes 14 × 4000 = 56000 milliseconds. Changing the
 * item's width or margin without the constant would make the loop jerk.
 */
const styles = Styles.create({
  window: { overflow: 'hidden' },
  rows: { gap: SPACE.s },
  row: { flexDirection: 'row', width: 2 * ROW_LENGTH * ITEM_WIDTH },
  moving: motion({
    animationKeyframes: {
      from: { transform: 'translateX(0)' },
      to: { transform: 'translateX(-50%)' },
    },
    animationDuration: `${ROW_LENGTH * ITEM_TIME}ms`,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  }),
  backwards: motion({ animationDirection: 'reverse' }),
  item: { borderRadius: 6, height: 58, marginHorizontal: 4, overflow: 'hidden', width: 90 },
  picture: { height: '100%', objectFit: 'cover', width: '100%' },
});
