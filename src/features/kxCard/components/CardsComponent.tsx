/*
 * Shows the user's cards as small tiles, with a tile for adding one while the plan has room.
 * CardsComponent loads the cards and the plan and passes each card to its tile. A tile opens a
 * modal with the card as payload, and the modal runs the mutation to unlock or rename it. No card
 * is changed in local state here: the tiles draw what the cards query holds.
 */
import Lock from 'lucide-react-native/icons/lock';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import { View } from 'react-native';
import { textScale } from '#/platform/textScale';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  COLOR_WHITE,
  Icon,
  LoadFailed,
  ModalConfirm,
  type ModalProps,
  ModalRename,
  modalPresent,
  Pressable,
  Skeleton,
  SPACE,
  Styles,
  Text,
  toastErrorShow,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import {
  KX_CARD_ACTIVE,
  type KxCardRecord,
  kxCardBankUrlQuery,
  kxCardChangeStatusMutation,
  kxCardRenameMutation,
  kxCardsQuery,
  kxCardUserPlanQuery,
} from '../core/kxCardApi';
import { KX_CARD_NAME_LENGTH_MAX } from '../core/kxCardRules';

/** The cards' own colours, the same in both themes. */
const FACES = ['#1d2340', '#0f4c4a', '#4a2350'];

/**
 * The payload is the whole card, but only its id is needed.
 */
function KxCardUnLockModal({ onReject, onResolve, payload: { id } }: ModalProps<KxCardRecord>) {
  // The modal resolves only after the mutation has succeeded. If that throws, `onResolve` is
  // skipped and the error goes to ModalConfirm through the returned promise.
  const unlock = async () => {
    await mutationExecute(kxCardChangeStatusMutation(), { id, status: KX_CARD_ACTIVE });
    onResolve();
  };
  return (
    <ModalConfirm
      action={{ whereToLook: t('kxcard.modal.unlock.whereToLook') }}
      confirmTestID="Unlock"
      confirmText={t('kxcard.modal.unlock.button.unlock')}
      onClose={onReject}
      onConfirm={unlock}
      testID="KxCardUnLockModal"
      text={t('kxcard.modal.unlock.desc')}
      title={t('kxcard.modal.unlock.title')}
    />
  );
}

/**
 * `onReject` and `onResolve` pass on to ModalRename through the rest props. A card without a name
 * starts with an empty input, and the length limit is the one from the card rules.
 */
function KxCardRenameModal({ payload: { id, name }, ...modal }: ModalProps<KxCardRecord>) {
  return (
    <ModalRename
      {...modal}
      action={{ whereToLook: t('kxcard.rename.whereToLook') }}
      inputTestID="KxCardNewName"
      label={t('kxcard.rename.label')}
      maxLength={KX_CARD_NAME_LENGTH_MAX}
      name={name ?? ''}
      onSubmit={(next) => mutationExecute(kxCardRenameMutation(), { id, name: next })}
      testID="KxCardRenameModal"
      title={t('kxcard.rename.title')}
    />
  );
}

/** A press on the card unlocks it while it is locked; its name renames it. */
function UserCardComponent({ card, itemPosition }: { card: KxCardRecord; itemPosition: number }) {
  const styles = useStyles(sheet);
  // Any status other than active counts as locked, while a missing status counts as active.
  const isLocked = (card.status ?? KX_CARD_ACTIVE) !== KX_CARD_ACTIVE;
  // Used by the name and, on an active card, by the face as well. On a locked card the name still
  // renames, while the face opens the unlock modal.
  const rename = () => modalPresent(KxCardRenameModal, card);
  // The colour follows the position and starts over after the last one: with three colours,
  // position 3 gets index 0 again. It belongs to the place in the list, not to the card, so it can
  // change when the order does.
  return (
    <View style={styles.cell} testID={`KxCard/${itemPosition}`}>
      <Pressable
        onPress={isLocked ? () => modalPresent(KxCardUnLockModal, card) : rename}
        style={[styles.tile, styles.face, { backgroundColor: FACES[itemPosition % FACES.length] }]}
        testID="KxCardFace"
      >
        <View style={styles.glow} />
        <View style={styles.line}>
          <Text color={COLOR_WHITE} font="InterSemiBold" style={styles.grow}>
            KX
          </Text>
          {isLocked && <Icon color={COLOR_WHITE} Icon={Lock} size={14} />}
        </View>
        <Text color={COLOR_WHITE} variant="body-s">
          {isLocked ? t('kxcard.main.locked') : `•••• ${card.lastDigits ?? ''}`}
        </Text>
      </Pressable>
      <Pressable
        accessibilityLabel={t('kxcard.rename.open', { name: card.name })}
        onPress={rename}
        style={[styles.line, styles.name]}
        testID="KxCardName"
      >
        <Text color="textHead" numberOfLines={1} style={styles.shrink} variant="body-s">
          {card.name ?? FORMAT_MISSING}
        </Text>
        <Icon color="iconSecondary" Icon={Pencil} size={12} />
      </Pressable>
    </View>
  );
}

/**
 * The link is fetched when the tile appears, not on the press, so a press can usually open it at
 * once.
 */
function AddCardComponent() {
  const styles = useStyles(sheet);
  const link = useQuery(kxCardBankUrlQuery());
  const open = () => {
    // The data is checked before the error, so a link that is already there opens in any case.
    // While the first fetch is still running, a press does nothing.
    if (link.data) linkingOpenExternalUrl(link.data.url);
    else if (link.isError) {
      toastErrorShow(t('kxcard.main.bankLinkFailed'));
      // Fetches the link again for the next press; it doesn't open by itself when it arrives.
      // `void` marks the promise as deliberately not awaited.
      void link.refetch();
    }
  };
  return (
    <Pressable onPress={open} style={[styles.tile, styles.add]} testID="KxCardAdd">
      <Icon color="link" Icon={Plus} size={20} />
      <Text color="link" variant="body-s">
        {t('kxcard.main.addCard')}
      </Text>
    </Pressable>
  );
}

export function CardsComponent() {
  const styles = useStyles(sheet);
  const { data: cards, isError, refetch } = useQuery(kxCardsQuery());
  // Only the add tile depends on the plan, so a slow or failed plan doesn't hold back the cards.
  const plan = useQuery(kxCardUserPlanQuery()).data;
  // Loaded cards win over an error, and the skeleton is for the time with neither. The add tile
  // shows below the plan's limit: with 2 cards of 3 it is there, with 3 of 3 it isn't. A missing
  // limit becomes NaN, every comparison with NaN is false, and the negation then shows the tile.
  // `?? undefined` is needed for that, as Number(null) would be 0 and hide it.
  return (
    <View style={styles.cards}>
      <Text.Heading variant="body-s">{t('kxcard.main.myCards.title')}</Text.Heading>
      {cards ? (
        <View style={styles.cells}>
          {cards.map((card, position) => (
            <UserCardComponent card={card} itemPosition={position} key={card.id} />
          ))}
          {plan && !(cards.length >= Number(plan.cardCount ?? undefined)) && <AddCardComponent />}
        </View>
      ) : isError ? (
        <LoadFailed onRetry={refetch} size="s" title={t('kxcard.main.myCards.failed')} />
      ) : (
        <Skeleton style={styles.cell}>
          <BaseBone style={styles.tile} />
        </Skeleton>
      )}
    </View>
  );
}

/**
 * Cells and tiles grow with the text scale so that larger text still fits. At a scale of 1 the
 * tile takes 78 of the cell's 108, which leaves 30 for the name. The glow is a circle of 120
 * pushed past the top right corner, and `overflow: 'hidden'` on the face cuts it to the tile.
 */
const sheet = Styles.create(({ theme }) => ({
  cards: { gap: SPACE.s },
  cells: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.m },
  cell: { height: 108 * textScale(), width: 124 * textScale() },
  tile: { borderRadius: 12, height: 78 * textScale(), width: 124 * textScale() },
  face: { justifyContent: 'space-between', overflow: 'hidden', padding: 10 },
  glow: {
    backgroundColor: 'rgba(255, 255, 255, 0.08)',
    borderRadius: 60,
    height: 120,
    position: 'absolute',
    right: -44,
    top: -56,
    width: 120,
  },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  name: { flex: 1, paddingHorizontal: SPACE.xxs },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  add: {
    alignItems: 'center',
    backgroundColor: theme.color.accentBlueA10,
    borderColor: theme.color.link,
    borderStyle: 'dashed',
    borderWidth: 1,
    gap: SPACE.xxs,
    justifyContent: 'center',
  },
}));
