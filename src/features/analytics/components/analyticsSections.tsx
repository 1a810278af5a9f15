// What the sections of all tabs are made of.
import type { UseQueryResult } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  ButtonSimple,
  LoadFailed,
  Modal,
  type ModalProps,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type AnalyticsSectionHeaderProps = {
  title: string;
  /** Explains the section. */
  onPress?: () => unknown;
  /** Stands at the row's end. */
  children?: ReactNode;
};

/**
 * Without `onPress` the row has no info button. The end slot is rendered even when empty, and its
 * automatic left margin pushes its content to the far side whatever the title's width.
 */
export function AnalyticsSectionHeader({ title, onPress, children }: AnalyticsSectionHeaderProps) {
  return (
    <View style={styles.header}>
      <Text.Heading style={styles.title} variant="h4-marketing">
        {title}
      </Text.Heading>
      {onPress && (
        <ButtonInfo Button={ButtonPlainSecondary} onPress={onPress} size="xs" testID="Info" />
      )}
      <View style={styles.end}>{children}</View>
    </View>
  );
}

type AnalyticsLoadProps<Data> = {
  /**
   * Just these three members are needed, so a caller may pass a plain object that merges several
   * queries, as the portfolio section does.
   */
  query: Pick<UseQueryResult<Data>, 'data' | 'isError'> & { refetch: () => unknown };
  bones: ReactNode;
  children: (data: Data) => ReactNode;
};

/** A section's content once its figures are there; a failure never reads as 0. */
export function AnalyticsLoad<Data>({ query, bones, children }: AnalyticsLoadProps<Data>) {
  // Data is tested before the error, so figures that are already there stay on screen when a later
  // refetch fails. Only `undefined` counts as absent: an empty list or a '0' goes to `children`.
  if (query.data !== undefined) return children(query.data);
  if (query.isError) return <LoadFailed onRetry={query.refetch} title={t('analytics.failed')} />;
  return <Skeleton style={styles.bones}>{bones}</Skeleton>;
}

type AnalyticsInfo = {
  title: string;
  description: string;
  /** Without it there is no button. */
  onPress?: () => void;
  /**
   * Read only when `onPress` is given; without it the button says the general "more" text.
   */
  buttonTitle?: string;
  /**
   * Goes into the modal's testID and changes nothing that the user sees.
   */
  type: 'fee' | 'referral' | 'pnl' | 'equity';
};

export function AnalyticsInfoModal({ onResolve, payload }: ModalProps<AnalyticsInfo>) {
  const { buttonTitle, description, onPress, title, type } = payload;
  return (
    <Modal onClose={onResolve} testID={`AnalyticsInfoModal/${type}`}>
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        <Modal.Text>{description}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        {onPress && (
          <ButtonSimple
            onPress={() => {
              // The action runs first and the modal closes right after it, without waiting for
              // anything the action has started.
              onPress();
              onResolve();
            }}
            testID="AnalyticsInfoModal/action"
            text={buttonTitle ?? t('analytics.info.more')}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, minHeight: 32 },
  title: { flexShrink: 1 },
  end: { marginLeft: 'auto' },
  bones: { gap: SPACE.l },
});
