// The pages' policy forbids code that is made of texts. The schema library would try it with its first
// schema, and browsers report each try as a breach. It reads this setting before it can be told one.
Object.assign(globalThis, { __zod_globalConfig: { jitless: true } });
