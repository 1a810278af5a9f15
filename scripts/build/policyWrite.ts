// Lets a release's pages load what the services need that are on: `policy.conf` names those sources. And
// writes the page by which installed apps hear of the release's version.
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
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
function* sourcesOf({
  appsflyer,
  geetest,
  recaptcha,
  risk,
  zendesk,
}: EnvServices): Generator<Source> {
  if (recaptcha.key) {
    const sources = [folderOf(recaptcha.script), 'https://www.gstatic.com/recaptcha/'];
    yield ['default', 'script-src', sources];
  }
  if (geetest.script) {
    yield ['default', 'script-src', [folderOf(geetest.script), 'https://*.geetest.com']];
    yield ['default', 'style-src', ['https://*.geetest.com']];
  }
  if (appsflyer.key) yield ['default', 'script-src', [new URL(appsflyer.script).origin]];
  if (risk.key) yield ['default', 'script-src', [new URL(risk.script).origin]];
  if (zendesk.chatKey) {
    const makers = ['zdassets.com', 'zendesk.com', 'smooch.io', 'twilio.com'];
    yield ['/support.html', 'script-src', makers.map((name) => `https://*.${name}`)];
  }
}

/** `start` is what the line with the rules begins with. Nothing where no such line has that rule. */
function sourcesAdd(text: string, start: string, rule: string, sources: string[]) {
  const place = new RegExp(`^(\\s*${start}.*\\b${rule} [^;]*)`, 'm');
  return place.test(text) ? text.replace(place, `$1 ${sources.join(' ')}`) : undefined;
}

/** `policy.conf` with the services' sources. */
export function policyMake(policy: string, services: EnvServices): string {
  return [...sourcesOf(services)].reduce((text, [page, rule, sources]) => {
    const added = sourcesAdd(text, `${page.replaceAll('.', '\\.')} `, rule, sources);
    if (!added) throw new Error(`policy.conf has no ${rule} for ${page}`);
    return added;
  }, policy);
}

/**
 * The start page carries the rules for scripts itself, for web servers that send none. Browsers keep to
 * both. The development server's page has none: it evaluates what has changed.
 */
export function pageMake(html: string, policy: string): string {
  const scripts = /^default .*\b(script-src [^;]*)/m.exec(policy)![1];
  const rules = `${scripts}; object-src 'none'; base-uri 'self'`;
  const meta = `<meta http-equiv="Content-Security-Policy" content="${rules}" />`;
  return html.replace('<meta charset="utf-8" />', (charset) => `${charset}\n    ${meta}`);
}

if (require.main === module) {
  const folder = process.argv[2]!;
  const given = settingParse<EnvServicesGiven>(process.env.EXPO_PUBLIC_SERVICES);
  const fileChange = (name: string, make: (text: string) => string) => {
    const file = path.join(folder, name);
    const text = make(readFileSync(file, 'utf8'));
    writeFileSync(file, text);
    return text;
  };
  const policy = fileChange('policy.conf', (text) => policyMake(text, envServicesMake(given)));
  fileChange('index.html', (html) => pageMake(html, policy));
  writeFileSync(
    path.join(folder, 'store.html'),
    `<!doctype html><title>Korvex</title><p>Current Version <span>${BUILD_VERSION}</span></p>\n`,
  );
}
