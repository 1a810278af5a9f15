// What the competition says of its phase, and of a participant who was taken out.
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import ExternalLink from 'lucide-react-native/icons/external-link';
import { View } from 'react-native';
import type { BotType } from '#/shared/api/core/enums/botEnums';
import {
  AlertError,
  AlertSimple,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  type ThemeColorName,
  ThemeProvider,
  useStyles,
} from '#/shared/designSystem';
import { envBlogUrl } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { dayFormat } from '#/shared/time/dateFormat';
import type { BotCompetitionInfo } from '../core/botCompetitionApi';
import { BOT_COMPETITION_BOT_TYPES, botCompetitionWinner } from '../core/botCompetitionRules';
import {
  botCompetitionBlogPath,
  botCompetitionBotTypeTitle,
  botCompetitionFormatVolume,
  botCompetitionJoinedText,
} from '../utils/botCompetitionTexts';
import { PlaceIcon } from './PlaceIcon';

/**
 * Shared by the parts whose text or blog link depends on the kind of bot.
 */
type OfType = { botType: BotType };

/**
 * The text and its icon share one colour, which the caller picks to suit the ground: white on the
 * blue banner, blue on the plain one.
 */
function BotCompetitionBannerLink(
  props: OfType & { color: ThemeColorName; testID: string; text: string },
) {
  const { botType, color, testID, text } = props;
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="link"
      onPress={() => linkingOpenExternalUrl(envBlogUrl(botCompetitionBlogPath(botType)))}
      style={styles.link}
      testID={testID}
    >
      <Text color={color} font="InterMedium">
        {text}
      </Text>
      <Icon color={color} Icon={ExternalLink} size={16} />
    </Pressable>
  );
}

export function BotCompetitionJoinedBanner({ botType }: OfType) {
  // This runs above the ThemeProvider that is returned below, so the lime ground comes from the
  // surrounding theme. Only the texts and the icon inside the provider take their colours from the
  // dark one.
  const styles = useStyles(sheet);
  return (
    // Lime is light in both themes: it takes the dark theme's inverted colours.
    <ThemeProvider value="dark">
      <View style={[styles.banner, styles.joined]} testID="BotCompetitionJoined">
        <Icon color="textHeadInvert" Icon={CircleCheck} size={28} />
        <View style={styles.grow}>
          <Text color="textHeadInvert" variant="h3">
            {t('botCompetition.joinedBanner.title')}
          </Text>
          <Text color="textInvert">{botCompetitionJoinedText(botType)}</Text>
        </View>
      </View>
    </ThemeProvider>
  );
}

export function BotCompetitionEndedBanner({
  botType,
  resultsDate,
}: OfType & { resultsDate: number | null }) {
  const styles = useStyles(sheet);
  // A null or zero date stays falsy here, so dayFormat is not called for it and the text without a
  // date is shown.
  const date = resultsDate && dayFormat(resultsDate);
  // There is no ThemeProvider here, so each text and the link name accentWhite themselves to stand
  // out on the blue ground. A text added without a colour would take the default one of the
  // current theme.
  return (
    <View style={[styles.banner, styles.ended]} testID="BotCompetitionEnded">
      <Text color="accentWhite" variant="h3">
        {t('botCompetition.endedBanner.title')}
      </Text>
      <Text color="accentWhite">
        {date
          ? t('botCompetition.endedBanner.textWithDate', { date })
          : t('botCompetition.endedBanner.text')}
      </Text>
      <Text color="accentWhite">{t('botCompetition.endedBanner.description')}</Text>
      <BotCompetitionBannerLink
        botType={botType}
        color="accentWhite"
        testID="BotCompetitionEndedDetails"
        text={t('botCompetition.endedBanner.link')}
      />
    </View>
  );
}

/**
 * botType only picks the article behind the link; the winners are looked up for each of the
 * competition's kinds of bot, whichever the user has.
 */
export function BotCompetitionResultsBanner({
  botType,
  info,
}: OfType & { info: BotCompetitionInfo }) {
  const styles = useStyles(sheet);
  // Gives one row or none for each kind of bot, in the order of the constant. With a winner for
  // the first kind and none for the second, the list holds a single row instead of a gap.
  const winners = BOT_COMPETITION_BOT_TYPES.flatMap((type) => {
    const winner = botCompetitionWinner(info, type);
    // type is written after the spread, so it holds even if the winner has a field of that name.
    return winner ? [{ ...winner, type }] : [];
  });
  // The medal's place is fixed at 1, since each row is the winner of its kind. Its size keeps the
  // icon's proportions of 42 to 48: a height of 36 gives a width of 31.5, rounded to 32. Without
  // any winner the title and the link still show.
  return (
    <View style={[styles.banner, styles.results]} testID="BotCompetitionResults">
      <Text variant="h3">{t('botCompetition.resultsBanner.title')}</Text>
      {winners.map(({ effectiveVolume, nickname, type }) => (
        <View key={type} style={styles.winner}>
          <PlaceIcon height={36} place={1} width={32} />
          <View style={styles.grow}>
            <Text numberOfLines={1} variant="h5">
              {nickname}
            </Text>
            <Text variant="body-s">{botCompetitionBotTypeTitle(type)}</Text>
          </View>
          <Text color="textHead">{botCompetitionFormatVolume(effectiveVolume)}</Text>
        </View>
      ))}
      <BotCompetitionBannerLink
        botType={botType}
        color="accentBlue"
        testID="BotCompetitionResultsDetails"
        text={t('botCompetition.resultsBanner.link')}
      />
    </View>
  );
}

/**
 * Takes no props: the text is the same for everyone and tells nothing of the particular case.
 */
export function BotCompetitionRestrictedAlert() {
  return (
    <AlertSimple
      Alert={AlertError}
      Icon={CircleMinus}
      testID="BotCompetitionRestricted"
      text={t('botCompetition.restricted.text')}
      title={t('botCompetition.restricted.title')}
    />
  );
}

/**
 * The variants stand after banner in the style arrays, so their values win: ended narrows the gap
 * from SPACE.m to SPACE.xs. In a winner's row grow takes the spare width, which pushes the volume
 * to the far edge and lets a long nickname be cut short. The link aligns itself to the start, so
 * only its own width can be pressed, not the whole line.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  banner: { borderRadius: RADIUS.l, gap: SPACE.m, padding: SPACE.l },
  joined: { backgroundColor: color.accentLime, flexDirection: 'row' },
  ended: { backgroundColor: color.accentBlue, gap: SPACE.xs },
  results: { backgroundColor: color.bgLayer1 },
  winner: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  link: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: SPACE.xs,
    paddingTop: SPACE.xs,
  },
  grow: { flex: 1 },
}));
