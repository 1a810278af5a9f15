type FileEncoding = 'utf8' | 'base64';

/** Names a file in the app's cache directory; nothing is opened or touched. */
export type FileRef = { uri: string; encoding?: FileEncoding };
