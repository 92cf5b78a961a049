// Runs only in browsers that are too old for the app, so it may use no newer features.
(function () {
  // The keys are two-letter language codes in lower case, as computed below. `en` must stay,
  // because it is the fallback for every language without an entry.
  var texts = {
    cs: 'Tento prohlížeč je pro aplikaci příliš starý. Aktualizujte jej nebo otevřete aplikaci na novějším zařízení.',
    de: 'Dieser Browser ist zu alt für die App. Bitte aktualisiere ihn oder öffne die App auf einem neueren Gerät.',
    en: 'This browser is too old for the app. Please update it, or open the app on a newer device.',
    es: 'Este navegador es demasiado antiguo para la aplicación. Actualízalo o abre la aplicación en un dispositivo más reciente.',
    fr: 'Ce navigateur est trop ancien pour l’application. Mettez-le à jour ou ouvrez l’application sur un appareil plus récent.',
    it: 'Questo browser è troppo vecchio per l’app. Aggiornalo oppure apri l’app su un dispositivo più recente.',
    nl: 'Deze browser is te oud voor de app. Werk hem bij of open de app op een nieuwer apparaat.',
    pl: 'Ta przeglądarka jest za stara dla aplikacji. Zaktualizuj ją lub otwórz aplikację na nowszym urządzeniu.',
    pt: 'Este navegador é demasiado antigo para a aplicação. Atualize-o ou abra a aplicação num dispositivo mais recente.',
    sv: 'Den här webbläsaren är för gammal för appen. Uppdatera den eller öppna appen på en nyare enhet.',
  };
  // `de-AT` becomes `de`. A browser that reports no language gets `en`.
  var language = (navigator.language || 'en').slice(0, 2).toLowerCase();
  var message = document.createElement('p');
  // The text is looked up by this attribute, so it has to be set first. For `ja` both become
  // English, and a screen reader is told the language that is really shown.
  message.lang = texts[language] ? language : 'en';
  message.textContent = texts[message.lang];
  message.style.cssText =
    'max-width: 420px; margin: 0; padding: 32px; color: #f4f6f8; font: 20px/1.5 sans-serif; text-align: center';
  var picture = document.querySelector('.splash');
  // The message goes inside this element, so with `aria-hidden` left on it, screen readers would
  // skip the message too.
  picture.removeAttribute('aria-hidden');
  picture.style.cssText =
    'top: 0; right: 0; bottom: 0; left: 0; display: flex; flex-direction: column; align-items: center; justify-content: center';
  picture.appendChild(message);
  // Without `var` this sets a variable outside the function, where other scripts can read it.
  hasStarted = true; // so that `index.html` doesn't load the page again
})();
