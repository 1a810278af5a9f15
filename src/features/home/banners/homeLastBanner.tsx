// The card behind the last banner: a small greeting for those who swipe that far.

import type { ComponentType } from 'react';
import { View } from 'react-native';
import { SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Coffee, Egg, Rabbit, Trail } from './lastBannerPictures';

/**
 * The numbers are more than labels: they select the picture and complete the names of the
 * translations.
 */
const HomeLastBanner = { First: 1, Second: 2, Third: 3, Fourth: 4 } as const;
type HomeLastBanner = EnumValue<typeof HomeLastBanner>;

/**
 * A fifth greeting needs a picture here, which the Record type enforces, as well as a title and a
 * text under its number.
 */
const PICTURES: Record<HomeLastBanner, ComponentType> = { 1: Trail, 2: Egg, 3: Rabbit, 4: Coffee };

/**
 * Without a current greeting all four can be drawn; with one, the other three, so the same
 * greeting never comes twice in a row. Math.random stays below 1, which keeps the index inside the
 * list.
 */
export function homeLastBannerGetRandom(current?: HomeLastBanner): HomeLastBanner {
  const others = Object.values(HomeLastBanner).filter((each) => each !== current);
  return others[Math.floor(Math.random() * others.length)]!;
}

/**
 * Greeting 2, for example, reads home.easterBanner.content.title2 and text2.
 */
function homeLastBannerGetMeta(banner: HomeLastBanner) {
  return {
    isWide: banner === HomeLastBanner.First,
    Picture: PICTURES[banner],
    text: t(`home.easterBanner.content.text${banner}`),
    title: t(`home.easterBanner.content.title${banner}`),
  };
}

/**
 * The wide picture stands above its text, the tall ones beside it. The link at the end has no
 * handler of its own: the press is taken by the stack around the card, which returns to the first
 * banner.
 */
export function HomeBannerLast({ banner }: { banner: HomeLastBanner }) {
  const { isWide, Picture, text, title } = homeLastBannerGetMeta(banner);
  return (
    <View style={[styles.card, !isWide && styles.row]}>
      <View style={isWide ? styles.wide : styles.high}>
        <Picture />
      </View>
      <View style={[styles.texts, !isWide && { flex: 1 }]}>
        <Text variant="h4">{title}</Text>
        <Text>{text}</Text>
        <Text color="link" font="InterMedium" style={{ paddingTop: SPACE.xs }}>
          {t('home.banners.reset')}
        </Text>
      </View>
    </View>
  );
}

const styles = Styles.create({
  card: { flex: 1, gap: SPACE.l, justifyContent: 'center' },
  row: { alignItems: 'center', flexDirection: 'row' },
  wide: { maxWidth: 480, width: '100%' },
  high: { maxWidth: 155, width: '42%' },
  texts: { gap: SPACE.xs },
});
