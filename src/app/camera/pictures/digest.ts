import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

const NONCE_COUNT = '00000001';
const CNONCE_LETTERS = 'abcdef0123';

export interface Challenge {
  realm?: string;
  nonce?: string;
  qop?: string;
}

/** Parses the Digest challenge in a `WWW-Authenticate` header, which may also contain other schemes. */
export function convertAuthenticateToObject(header: string): Challenge {
  const digest = header.slice(Math.max(0, header.search(/\bDigest\s+\w+=/)));
  const field = (name: string) => {
    const [, quoted, bare] = new RegExp(`\\b${name}=(?:"([^"]*)"|([^\\s,]+))`).exec(digest) ?? [];
    return quoted ?? bare;
  };
  return { realm: field('realm'), nonce: field('nonce'), qop: field('qop') };
}

export function generateCnonce(): string {
  const letter = () => CNONCE_LETTERS[Math.floor(Math.random() * CNONCE_LETTERS.length)];
  return Array.from({ length: 10 }, letter).join('');
}

/** The `Authorization` header for a GET request after a challenge (RFC 2617). */
export function digestAuthorization(
  { realm, nonce, qop }: Challenge,
  { user, password }: { user: string; password: string },
  url: string,
  cnonce = generateCnonce(),
): string {
  if (realm === undefined || !nonce) throw new Error('This is no Digest challenge');
  const uri = new URL(url).pathname;
  // Old cameras send no `qop`; of several values, "auth" is used
  const quality = qop?.split(/\s*,\s*/).includes('auth') ? 'auth' : qop;
  const counted = quality ? [NONCE_COUNT, cnonce, quality] : [];
  const response = hash(hash(user, realm, password), nonce, ...counted, hash('GET', uri));
  return (
    `Digest username="${user}", realm="${realm}", nonce="${nonce}", uri="${uri}", algorithm="md5", response="${response}"` +
    (quality ? `, qop="${quality}", nc=${NONCE_COUNT}, cnonce="${cnonce}"` : '')
  );
}

const hash = (...parts: string[]) => bytesToHex(md5(utf8ToBytes(parts.join(':'))));
