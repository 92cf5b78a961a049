/** Host name of the energy manager's page, so that its origin differs from the app's. */
export const ENERGY_HOST = 'energy.localhost';

export const ENERGY_BODY = `
<style>html { background: #f4f6f2 } button { font: inherit; padding: .5rem 1rem; margin: .2rem } li { font: .8rem/1.6 monospace; overflow-wrap: anywhere }</style>
<p>Signing in…</p>
<button value="requestToken">Ask for a token</button>
<button value="sessionExpired">Let the session expire</button>
<button value="close">Close this page</button>
<ol aria-label="Heard"></ol>`;

/** Script of that page: requests the app's tokens and lists all messages. With `?silent` it requests nothing. */
export const ENERGY_SCRIPT = `
const app = window.parent;
addEventListener('message', ({ source, data }) => {
  if (source !== app || typeof data !== 'string') return;
  document.querySelector('ol').appendChild(document.createElement('li')).textContent = data;
  const { event, data: tokens } = JSON.parse(data);
  if (event === 'newToken') document.querySelector('p').textContent = 'Signed in, in ' + tokens.language;
});
for (const button of document.querySelectorAll('button')) {
  button.onclick = () => app.postMessage(button.value, '*');
}
if (app !== window && location.search !== '?silent') app.postMessage('requestToken', '*');`;
