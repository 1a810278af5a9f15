/*
 * Shows a gifted card design and lets the user claim it, or go and choose it once it is theirs.
 * The design's details and the user's own skins are two queries; the second decides between the
 * claim and the choose texts, button and action.
 */
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  LoadAbsent,
  Modal,
  type ModalProps,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardFace } from '../components/CryptoCardFace';
import {
  cryptoCardCustomSkinDetailsQuery,
  cryptoCardSkinClaimMutation,
  cryptoCardSkinListQuery,
} from '../core/api/cryptoCards';

/** A design that a link gives away. */
export function CryptoCardCustomSkinModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ skinId: string }>) {
  const navigation = useNavigation();
  const { data, error, refetch } = useQuery(cryptoCardCustomSkinDetailsQuery(payload));
  const own = useQuery(cryptoCardSkinListQuery());
  // The design is held back until the own skins have settled, so that the button doesn't first
  // offer a claim and then change. If that list fails, `isClaimed` is false and the claim is
  // offered.
  const skin = own.isPending ? undefined : data;
  const isClaimed = own.data?.some(({ id }) => id === payload.skinId) ?? false;
  // Claiming doesn't close the modal. The button turns to choosing when the list of own skins
  // contains this id, not when the mutation ends.
  const claim = useAction(
    async () => {
      await mutationExecute(cryptoCardSkinClaimMutation(), payload);
    },
    {
      whereToLook: t('cryptoCard.promo.customSkin.whereToLook'),
    },
  );
  const choose = () => {
    onResolve();
    navigation.navigate('CryptoCardSkin');
  };

  // The placeholder gets `error` and `refetch` of the details query, so a retry there reloads the
  // design and not the own skins.
  return (
    <Modal onClose={onReject} testID="CryptoCardCustomSkinModal">
      <Modal.Content>
        {skin && (
          <>
            <CryptoCardFace card={{ skin }} style={styles.face} width={260} />
            <Modal.Title>{t('cryptoCard.promo.customSkin.title')}</Modal.Title>
            <Modal.Text>
              {t(`cryptoCard.promo.customSkin.${isClaimed ? 'claimed' : 'text'}`)}
            </Modal.Text>
          </>
        )}
        {!skin && (
          <LoadAbsent
            height={272}
            query={{ error, refetch }}
            title={t('cryptoCard.promo.customSkin.failed')}
          />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        {skin && (
          <ButtonSimple
            loading={claim.isPending}
            onPress={isClaimed ? choose : claim.run}
            testID={isClaimed ? 'ChooseDesign' : 'Claim'}
            text={t(`cryptoCard.promo.customSkin.${isClaimed ? 'choose' : 'claim'}`)}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  face: { alignSelf: 'center', marginBottom: SPACE.xl, marginTop: SPACE.s },
});
