import { BaseBone, LoadFailed, Modal, RADIUS, Skeleton, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { useBotDetails } from '../../core/useBotDetails';

type BotModalWaitingProps = {
  /** The heights of the blocks that stand for the sheet's content. */
  bones: number[];
  details: ReturnType<typeof useBotDetails>;
  onClose: () => void;
  title: string;
};

/** A sheet whose bot hasn't loaded. */
export function BotModalWaiting({ bones, details, onClose, title }: BotModalWaitingProps) {
  return (
    <Modal accessibilityLabel={title} onClose={onClose}>
      <Modal.Content>
        {details.isFailed ? (
          <LoadFailed onRetry={details.refetch} title={t('bots.details.failed')} />
        ) : (
          <Skeleton style={{ gap: SPACE.s }}>
            {bones.map((height, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: the blocks never change places
              <BaseBone key={index} style={{ borderRadius: RADIUS.s, height }} />
            ))}
          </Skeleton>
        )}
      </Modal.Content>
    </Modal>
  );
}
