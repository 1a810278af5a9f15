/*
 * Shows a modal that introduces the activities, with a small drawn list above the text. Closing it
 * calls `onReject` and the button calls `onResolve`, so whoever opened it can tell the two apart.
 * What follows either answer is left to the opener.
 */
import Bot from 'lucide-react-native/icons/bot';
import ChartCandlestick from 'lucide-react-native/icons/chart-candlestick';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import { View } from 'react-native';
import {
  ButtonSimple,
  Icon,
  Modal,
  type ModalProps,
  RADIUS,
  RemoveInsets,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The order is that of the drawing, top to bottom. Each bar is 24 shorter than the one above: 110,
 * 86, then 62.
 */
const ROWS = [ChartCandlestick, Bot, PiggyBank];

/** Three running things, as the screen lists them. */
function ActivitiesIntro() {
  const styles = useStyles(sheet);
  return (
    <RemoveInsets noHorizontal noTop style={styles.picture}>
      {ROWS.map((Picture, index) => (
        <View key={String(index)} style={styles.row}>
          <Icon color="accentBlue" Icon={Picture} size={20} />
          <View style={[styles.bar, { width: 110 - 24 * index }]} />
        </View>
      ))}
    </RemoveInsets>
  );
}

/**
 * `onResolve` is wrapped in a function so that the press event isn't handed over as the modal's
 * result.
 */
export function ActivitiesInfoModal({ onReject, onResolve }: ModalProps) {
  return (
    <Modal onClose={onReject} testID="ActivitiesInfoModal">
      <Modal.Content>
        <ActivitiesIntro />
        <Modal.Title style={{ marginBottom: SPACE.s, marginTop: SPACE.xxl }}>
          {t('activities.info.title')}
        </Modal.Title>
        <Modal.Text>{t('activities.info.description')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer style={{ paddingTop: SPACE.xl }}>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="GoToActivities"
          text={t('activities.info.confirm')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Three rows of 40 take 120 of the picture's 176, leaving 56 for the gaps and padding. `bar` has
 * no width here, as each row sets its own.
 */
const sheet = Styles.create(({ theme }) => ({
  picture: {
    alignItems: 'center',
    backgroundColor: theme.color.accentBlueA10,
    gap: SPACE.s,
    height: 176,
    justifyContent: 'center',
    paddingTop: SPACE.m,
  },
  row: {
    ...theme.shadow.s,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    height: 40,
    paddingHorizontal: SPACE.m,
    width: 200,
  },
  bar: { backgroundColor: theme.color.bgLayer3, borderRadius: 4, height: 8 },
}));
