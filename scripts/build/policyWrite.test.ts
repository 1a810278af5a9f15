/** @jest-environment node */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { envServicesMake } from '#/shared/env/core/EnvServices';
import { policyMake } from './policyWrite';

const published = readFileSync(path.join(__dirname, '../../public/policy.conf'), 'utf8');
const policyWith = (services: Parameters<typeof envServicesMake>[0]) =>
  policyMake(published, envServicesMake({ geetest: { script: null }, ...services }));

test('a release without services keeps to its own scripts', () => {
  expect(policyWith({})).toBe(published);
});

test('a service that is on may load its scripts, from where the settings say, and no other', () => {
  const script = 'https://www.recaptcha.net/recaptcha/enterprise.js';
  const policy = policyWith({ recaptcha: { key: 'a', script } });
  const [, sources] = /^default .*?script-src ([^;]*)/m.exec(policy)!;
  expect(sources).toContain(
    " 'sha256-Bt/n1NeiXNCS5taEKueEX/zyaMxll5xDDz2uM+Tkxo8=' https://www.recaptcha.net/recaptcha/",
  );
  expect(sources).not.toContain('geetest');
  expect(policy.match(/recaptcha\.net/g)).toHaveLength(1);
});
