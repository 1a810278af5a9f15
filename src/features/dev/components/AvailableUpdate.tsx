/*
 * Shows the label and description of a found script update and offers to install it. A successful
 * install goes straight on to codePushRestart, while a failed one leaves the buttons in place for
 * another try. Cancelling only calls onCancel, so the parent decides what is shown instead.
 */
import { useMutation } from '@tanstack/react-query';
import { View } from 'react-native';
import {
  ButtonSecondary,
  ButtonSimple,
  Row,
  RowSimple,
  toastErrorShow,
} from '#/shared/designSystem';
import { CodePushInstallError } from '#/shared/other/codePush/CodePushInstallError';
import type { CodePushRemotePackage } from '#/shared/other/codePush/codePushClient';
import { codePushInstallMutation } from '#/shared/other/codePush/codePushInstallMutation';
import { codePushRestart } from '#/shared/other/codePush/codePushRestart';

type AvailableUpdateProps = { pkg: CodePushRemotePackage; onCancel: () => void };

/** A script update that was found, to be installed at once or left. */
export function AvailableUpdate({ pkg, onCancel }: AvailableUpdateProps) {
  // The spread comes first, so the callbacks given here win over any that the shared mutation
  // config brings.
  const { mutate, isPending } = useMutation({
    ...codePushInstallMutation(),
    onSuccess: codePushRestart,
    onError: (error) => {
      // Only this error class has its message shown here; other errors get no toast from this
      // component.
      if (error instanceof CodePushInstallError) toastErrorShow(error.message);
    },
  });
  return (
    <View style={{ gap: 12 }}>
      <Row.Container backgroundColor="bg">
        <RowSimple text={pkg.label} title="Label" />
        <RowSimple text={pkg.description || '-'} title="Description" />
      </Row.Container>
      <ButtonSimple
        loading={isPending}
        onPress={() => mutate({ pkg })}
        testID="Install"
        text="Install"
      />
      <ButtonSimple Button={ButtonSecondary} onPress={onCancel} testID="Cancel" text="Cancel" />
    </View>
  );
}
