// The English texts straight from where they are written, so that a sheet shows the newest ones.
import { i18n } from '#/shared/localization/core/i18n';
import { i18nOptions } from '#/shared/localization/core/i18nOptions';

type Files = { (path: string): Record<string, string>; keys(): string[] };
type Bundler = { context(folder: string, isDeep: boolean, names: RegExp): Files };

const files = (require as unknown as Bundler).context('../../src', true, /\.en\.json$/);

void i18n.init({ ...i18nOptions, lng: 'en', initAsync: false, resources: { en: {} } });
for (const path of files.keys()) {
  for (const [key, text] of Object.entries(files(path))) {
    i18n.addResource('en', 'translation', key, text, { silent: true });
  }
}
