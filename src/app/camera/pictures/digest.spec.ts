/*
 * Checks that a Digest challenge is found in differently written headers, and that the answer to
 * it has the expected hash.
 */
import { convertAuthenticateToObject, digestAuthorization } from './digest';

describe('the Digest login', () => {
  // These cover a comma inside quotes, unquoted values in another order with "realm" as the value
  // of a different field, and a Basic realm that must not be taken.
  it.each([
    'Digest realm="a, b", nonce="n1", qop="auth"',
    'Digest qop=auth, opaque="realm", stale=FALSE, nonce="n1", algorithm=MD5, realm="a, b"',
    'Basic realm="other", Digest realm="a, b", nonce="n1", qop="auth"',
  ])('reads %s', (header) => {
    expect(convertAuthenticateToObject(header)).toEqual({
      realm: 'a, b',
      nonce: 'n1',
      qop: 'auth',
    });
  });

  it('answers the example of RFC 2617, without the query', () => {
    const nonce = 'dcd98b7102dd2f0e8b11d0f600bfb0c093';
    const challenge = { realm: 'testrealm@host.com', nonce, qop: 'auth,auth-int' };
    const login = { user: 'Mufasa', password: 'Circle Of Life' };
    // The last argument fixes the cnonce, which is random by default and would change the response
    // on each run.
    expect(
      digestAuthorization(challenge, login, 'http://host/dir/index.html?a=1', '0a4f113b'),
    ).toBe(
      `Digest username="Mufasa", realm="testrealm@host.com", nonce="${nonce}", uri="/dir/index.html", algorithm="md5", ` +
        'response="6629fae49393a05397450978507c4ef1", qop="auth", nc=00000001, cnonce="0a4f113b"',
    );
  });
});
