// Lets a release's pages load what the services need that are on: `policy.conf` names those sources.
import { readFileSync, writeFileSync } from 'node:fs';
import {
  type EnvServices,
  type EnvServicesGiven,
  envServicesMake,
} from '#/shared/env/core/EnvServices';
import { settingParse } from '#/shared/env/core/envServerDefault';

/** A page of `public/policy.conf`, a rule there, and what is added to it. */
type Source = [page: string, rule: `${string}-src`, sources: string[]];

const folderOf = (address: string) => new URL('.', address).href;

/** Connections, frames and pictures may use any HTTPS address anyway. */
function* sourcesOf({ geetest, recaptcha, risk }: EnvServices): Generator<Source> {
  if (recaptcha.key) {
    const sources = [folderOf(recaptcha.script), 'https://www.gstatic.com/recaptcha/'];
    yield ['default', 'script-src', sources];
  }
  if (geetest.script) {
    yield ['default', 'script-src', [folderOf(geetest.script), 'https://*.geetest.com']];
    yield ['default', 'style-src', ['https://*.geetest.com']];
  }
  if (risk.key) yield ['default', 'script-src', [new URL(risk.script).origin]];
}

export function policyMake(policy: string, services: EnvServices): string {
  return [...sourcesOf(services)].reduce((text, [page, rule, sources]) => {
    const place = new RegExp(`^(${page.replaceAll('.', '\\.')} .*\\b${rule} [^;]*)`, 'm');
    if (!place.test(text)) throw new Error(`policy.conf has no ${rule} for ${page}`);
    return text.replace(place, `$1 ${sources.join(' ')}`);
  }, policy);
}

if (require.main === module) {
  const file = process.argv[2]!;
  const given = settingParse<EnvServicesGiven>(process.env.EXPO_PUBLIC_SERVICES);
  writeFileSync(file, policyMake(readFileSync(file, 'utf8'), envServicesMake(given)));
}
