/*
 * Holds the profile's modals: choosing an avatar, explaining the total trading volume and
 * previewing the partner card. The avatar and preview modals read the profile through the same
 * query instead of taking it as a payload. Only the avatar modal changes anything, and it does so
 * on confirmation.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  HTable,
  Modal,
  ModalConfirm,
  ModalInfo,
  type ModalProps,
  Pressable,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  affiliateProfileQuery,
  affiliateUpdateAvatarMutation,
} from '../../core/api/affiliateProfile';
import { AffiliateAvatar } from '../AffiliateAvatar';
import { AffiliateInfoModal } from '../GridRowItem';
import { PartnerCard } from '../PartnerCard';

export function AffiliateAvatarModal({ onReject, onResolve }: ModalProps) {
  const styles = useStyles(sheet);
  const profile = useQuery(affiliateProfileQuery()).data;
  // The initial value is taken on the first render only. If the profile arrives later, nothing is
  // marked until a picture is pressed.
  const [chosen, setChosen] = useState(profile?.avatar);
  const save = async () => {
    // With nothing chosen there is nothing to send, and the modal just resolves. A choice equal to
    // the current avatar is still sent. If the mutation throws, onResolve is not reached and the
    // modal isn't resolved.
    if (chosen) await mutationExecute(affiliateUpdateAvatarMutation(), { avatar: chosen });
    onResolve();
  };
  // The grid is a radio group for assistive technology: pressing a picture only moves the mark,
  // and saving waits for the confirm button.
  return (
    <ModalConfirm
      confirmText={t('global.action.save')}
      onClose={onReject}
      onConfirm={save}
      testID="AffiliateAvatarModal"
    >
      <Modal.Title>{t('affiliate.profile.avatar')}</Modal.Title>
      <HTable columns={4} role="radiogroup" style={styles.pictures}>
        {profile?.avatars?.map((avatar) => (
          <Pressable
            accessibilityLabel={avatar}
            accessibilityRole="radio"
            aria-checked={avatar === chosen}
            key={avatar}
            onPress={() => setChosen(avatar)}
            style={[styles.picture, avatar === chosen && styles.chosen]}
            testID={`Avatar/${avatar}`}
          >
            <AffiliateAvatar avatar={avatar} size={56} />
          </Pressable>
        ))}
      </HTable>
    </ModalConfirm>
  );
}

export function AffiliateTotalTradingVolumeModal(modal: ModalProps) {
  const payload = {
    title: t('affiliate.profile.volume'),
    description: t('affiliate.profile.volumeInfo'),
  };
  return <AffiliateInfoModal {...modal} payload={payload} />;
}

/** How the affiliate appears to those whom a campaign tells. */
export function AffiliateDisplayInfoModal({ onResolve }: ModalProps) {
  // Until the profile is there, the modal shows its text without the card. It takes only
  // onResolve, since closing is its one outcome.
  const profile = useQuery(affiliateProfileQuery()).data;
  return (
    <ModalInfo
      onClose={onResolve}
      testID="AffiliateDisplayInfoModal"
      text={t('affiliate.profile.previewInfo')}
      title={t('affiliate.profile.preview')}
    >
      <View style={{ marginTop: SPACE.l }}>
        {profile && <PartnerCard backgroundColor="bgLayer2" partner={profile} />}
      </View>
    </ModalInfo>
  );
}

/**
 * Each picture always has a 2 point border, transparent until chosen, so marking one changes the
 * colour without moving its neighbours. With the padding of 3, a 56 point avatar takes up 66.
 */
const sheet = Styles.create(({ theme }) => ({
  pictures: { columnGap: SPACE.xs, marginVertical: SPACE.m },
  picture: {
    borderColor: 'transparent',
    borderRadius: 19,
    borderWidth: 2,
    marginHorizontal: 'auto',
    padding: 3,
  },
  chosen: { borderColor: theme.color.link },
}));
