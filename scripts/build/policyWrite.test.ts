/** @jest-environment node */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { type EnvServicesGiven, envServicesMake } from '#/shared/env/core/EnvServices';
import { pageMake, policyMake } from './policyWrite';

const publicRead = (name: string) =>
  readFileSync(path.join(__dirname, '../../public', name), 'utf8');
const published = publicRead('policy.conf');
/**
 * `sourcesOf` goes by geetest's script alone, so null keeps that service out. `given` is spread
 * last, so a test can still set its own.
 */
const servicesWith = (given: EnvServicesGiven) =>
  envServicesMake({ geetest: { script: null }, ...given });

test('a release without services keeps to its own scripts', () => {
  // With no service on, `sourcesOf` yields nothing and the reduce hands back its starting text,
  // unchanged to the byte.
  expect(policyMake(published, servicesWith({}))).toBe(published);
  const rules = /content="(script-src 'self' 'sha256-[^']+'; object-src 'none'; base-uri 'self')"/;
  expect(pageMake(publicRead('index.html'), published)).toMatch(rules);
});

test('a service that is on may load its scripts, from where the settings say, and no other', () => {
  // `folderOf` cuts the file name off, so the rule expected below ends in `/recaptcha/`.
  const script = 'https://www.recaptcha.net/recaptcha/enterprise.js';
  const services = servicesWith({ recaptcha: { key: 'a', script } });
  const policy = policyMake(published, services);
  const page = pageMake(publicRead('index.html'), policy);
  // `pageMake` copies `script-src` out of the policy's default line, so both must show the added
  // source.
  for (const rules of [/^default .*$/m.exec(policy)![0], /content="script-src.*/.exec(page)![0]]) {
    expect(rules).toMatch(/script-src 'self' [^;]* https:\/\/www\.recaptcha\.net\/recaptcha\/ /);
    expect(rules).not.toContain('geetest');
  }
  // Once means that the default line alone got it, not the support page's.
  expect(policy.match(/recaptcha\.net/g)).toHaveLength(1);
});

test('only the page that holds the support widget may load it', () => {
  const zendesk = { chatKey: 'a' };
  const lines = policyMake(published, servicesWith({ zendesk })).split('\n');
  expect(lines.filter((line) => line.includes('zdassets'))).toEqual([
    expect.stringMatching(/^\/support\.html .*script-src 'self' https:\/\/\*\.zdassets\.com /),
  ]);
});
