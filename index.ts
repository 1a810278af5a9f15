// The order matters: `import()` must find its files, and persisted stores need an open storage,
// before any module uses them.
import '#/platform/chunkLoading';
import '#/shared/other/core/store/storeInitialization';
import { registerRootComponent } from 'expo';
import { App } from '#/app/App';
import { supportAuthHandlerTask } from '#/app/supportAuthHandlerTask';
import { headlessTaskRegister } from '#/platform/headlessTask';
import { widgetRun, widgetStart } from '#/platform/widget';
import { notificationsRegisterBackgroundHandler } from '#/shared/notifications/notificationsDataMessage';
import { codePushRegisterBinaryAssetResolver } from '#/shared/other/codePush/codePushRegisterBinaryAssetResolver';

codePushRegisterBinaryAssetResolver();
notificationsRegisterBackgroundHandler();

const widget = widgetStart();
if (widget) {
  void import('#/app/widget/AndroidWidgetScreen').then(({ AndroidWidgetScreen }) =>
    widgetRun('Korvex Android Widget Market Select', AndroidWidgetScreen, widget),
  );
} else {
  registerRootComponent(App);
}
headlessTaskRegister('SupportAuthHandler', supportAuthHandlerTask);
