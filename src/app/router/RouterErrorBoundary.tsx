import { Component, type ErrorInfo, type ReactNode } from 'react';
import { captureException } from '#/shared/capture/core/captureRuntime';
import {
  ButtonPrimary,
  ButtonSimple,
  ResultError,
  ScreenStateResult,
  ScreenTab,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ScreenInsetProvider } from '#/shared/navigation/core/ScreenInsetProvider';
import { codePushRestart } from '#/shared/other/codePush/codePushRestart';

type Props = { children: ReactNode };

/** When an error stops the whole app, the user can start it anew. Screens keep their own errors. */
export class RouterErrorBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    captureException(error, { componentStack });
  }

  override render() {
    if (!this.state.hasError) return this.props.children;
    return (
      <ScreenInsetProvider>
        <ScreenStateResult
          Result={ResultError}
          Screen={ScreenTab}
          testID="RouterError"
          text={t('app.error.text')}
          title={t('app.error.title')}
        >
          <ButtonSimple
            Button={ButtonPrimary}
            onPress={codePushRestart}
            testID="Restart"
            text={t('app.error.restart')}
          />
        </ScreenStateResult>
      </ScreenInsetProvider>
    );
  }
}
