/*
 * Lists the bot types in a modal, each with its icon, texts and potential return. The rows come
 * from the enum and only the return comes from the query, so the choice is available before the
 * offers load. Closing the modal rejects it and opens no form.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, IconFramed, Modal, type ModalProps, Row } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { botTypesQuery } from '../core/api/botCatalogue';
import { botCaptureStrategySelect } from '../utils/analytics/botCapture';
import { botTypeIcon } from '../utils/botTypeIcon';
import { useBotCreateNavigate } from '../utils/useBotCreateNavigate';
import { BotPotentialRoi } from './botFigures';

/** Asks which kind of bot to create, and opens its form. */
export function BotTypesModal({ onReject, onResolve }: ModalProps) {
  const navigateToBotCreate = useBotCreateNavigate();
  // While offers are loading, or when none matches a type, the ratio is undefined and the row
  // still shows.
  const { data: offers } = useQuery(botTypesQuery());
  // The choice is captured first, then the modal is resolved, and only then does navigation start.
  // The navigation isn't awaited, so nothing here reacts to its result.
  const create = (type: BotType) => {
    botCaptureStrategySelect({ botType: type });
    onResolve();
    void navigateToBotCreate({ type });
  };
  return (
    <Modal onClose={onReject} testID="BotTypesModal">
      <Modal.Content>
        <Modal.Title>{t('bots.modal.create.title')}</Modal.Title>
        {Object.values(BotType).map((type) => (
          <Row key={type} onPress={() => create(type)} testID={`BotTypesModal/${type}`}>
            <IconFramed Icon={botTypeIcon(type)} />
            <Row.TextBlock
              subTitle={t(`bots.modal.create.${type}.text`)}
              title={t(`bots.modal.create.${type}.title`)}
            >
              <BotPotentialRoi ratio={offers?.find((offer) => offer.type === type)?.apr} />
            </Row.TextBlock>
            <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
          </Row>
        ))}
      </Modal.Content>
    </Modal>
  );
}
