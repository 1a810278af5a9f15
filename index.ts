// The order matters: older browsers get what they lack, functions with `await` need their steps taken,
// `import()` must find its files, and persisted stores need an open storage, before any module uses them.
import '#/platform/standIns';
import '#/platform/evalAvoid';
import '#/platform/asyncContext';
import '#/platform/chunkLoading';
import '#/shared/other/core/store/storeInitialization';
import '#/shared/localization/core/componentMemory';
import { App } from '#/app/App';
import { supportAuthHandlerTask } from '#/app/supportAuthHandlerTask';
import { headlessTaskRegister } from '#/platform/headlessTask';
import { rootRender } from '#/platform/rootRender';
import { widgetStart } from '#/platform/widget';
import { notificationsRegisterBackgroundHandler } from '#/shared/notifications/notificationsDataMessage';
import { codePushRegisterBinaryAssetResolver } from '#/shared/other/codePush/codePushRegisterBinaryAssetResolver';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';

codePushRegisterBinaryAssetResolver();
notificationsRegisterBackgroundHandler();

const widget = widgetStart();
if (widget) {
  void loadUntilThere(() => import('#/app/widget/AndroidWidgetScreen')).then(
    ({ AndroidWidgetScreen }) => rootRender(AndroidWidgetScreen, widget),
  );
} else {
  rootRender(App, {});
}
headlessTaskRegister('SupportAuthHandler', supportAuthHandlerTask);
