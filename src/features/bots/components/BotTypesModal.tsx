import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { BotType } from '#/shared/api/core/enums/botEnums';
import { Icon, IconFramed, Modal, type ModalProps, Row } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { botTypeIcon } from '../utils/botTypeIcon';

/** Asks which kind of bot to create, and opens its form. */
export function BotTypesModal({ onReject, onResolve }: ModalProps) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const create = (type: BotType) => {
    onResolve();
    navigation.navigate('BotCreate', { type });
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
            />
            <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
          </Row>
        ))}
      </Modal.Content>
    </Modal>
  );
}
