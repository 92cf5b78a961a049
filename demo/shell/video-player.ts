/*
 * Imitates the native video plugin with a modal dialog on the page. The bridge picks live video or
 * a recording by the action, both open the same player, and its events go back through `tell`. The
 * player reports "started" after opening and "closed" at the end, with button presses of live
 * video in between.
 */
import { NativeBridge } from '../../src/platform/native-bridge';

type Tell = (event: string) => void;

/** Simulates the phone's full-screen player. Live video is the same clip for every camera. */
export class DemoNativeBridge implements NativeBridge {
  exec(
    tell: Tell,
    fail: (error: unknown) => void,
    service: string,
    action: string,
    values: unknown[],
  ) {
    if (service !== 'VideoPlugin') fail(`There is no plugin ${service}`);
    else if (action === 'play') play(values, tell);
    else if (action === 'replay') replay(values, tell).catch(fail);
    else fail(`The player can't ${action}`);
  }
}

/**
 * The values are told apart by position alone; the first three are skipped, as the clip doesn't
 * depend on them.
 */
function play(
  [, , , canZoom, canRecord, isImage, isVideo, canWakeUp]: unknown[],
  tell: Tell,
): void {
  // With canRecord and isVideo set but isImage not, "Record" and "Recordings" are offered and
  // "Photo" is not.
  const buttons: [label: string, event: string, isOffered: unknown][] = [
    ['Zoom out', 'zoomOut', canZoom],
    ['Zoom in', 'zoomIn', canZoom],
    ['Photo', 'takeSnapshot', canRecord && isImage],
    ['Record', 'takeVideo', canRecord && isVideo],
    ['Recordings', 'goToGallery', canRecord],
    ['Wake up', 'wakeCameraUp', canWakeUp],
  ];
  const { dialog, video, addButton } = openPlayer('/shell/live.webm', tell);
  video.loop = true;
  for (const [label, event] of buttons.filter(([, , isOffered]) => isOffered)) {
    addButton(label, () => {
      // The dialog's close event fires later as a task of its own, so "goToGallery" is told before
      // "closed".
      if (event === 'goToGallery') dialog.close();
      tell(event);
    });
  }
}

/** Plays a recording. It sends the login, since a native player lacks the page's cookies. */
async function replay([url, login, password]: unknown[], tell: Tell): Promise<void> {
  // Basic authentication sends login and password joined by a colon in Base64, so "a" and "b"
  // become "YTpi".
  const headers = { Authorization: `Basic ${btoa(`${login}:${password}`)}` };
  const answer = await fetch(String(url), { headers, credentials: 'omit' });
  if (!answer.ok) throw new Error(`The box says ${answer.status}`);
  // A video element can't send this header itself, so the whole recording is fetched before the
  // player opens.
  const source = URL.createObjectURL(await answer.blob());
  const { dialog, video } = openPlayer(source, tell);
  video.controls = true;
  // The player reads from the object URL while it is open, so its memory is released only on
  // closing.
  dialog.addEventListener('close', () => URL.revokeObjectURL(source));
}

function openPlayer(src: string, tell: Tell) {
  const dialog = document.body.appendChild(document.createElement('dialog'));
  dialog.ariaLabel = 'Video player';
  dialog.style.cssText =
    'width:100vw;height:100vh;max-width:none;max-height:none;margin:0;padding:0;border:0;background:#000;text-align:center';
  const video = dialog.appendChild(document.createElement('video'));
  // Browsers commonly block autoplay with sound, hence `muted`.
  Object.assign(video, { src, autoplay: true, muted: true, playsInline: true });
  video.style.cssText = 'display:block;width:100%;height:calc(100% - 130px)';
  const addButton = (textContent: string, onclick: () => void) => {
    const button = dialog.appendChild(document.createElement('button'));
    Object.assign(button, { textContent, onclick });
    button.style.cssText =
      'margin:4px;padding:14px;border:0;border-radius:8px;background:#333;color:#fff;font:16px system-ui';
  };
  addButton('Close', () => dialog.close());
  // The Escape key closes a modal dialog too, so the cleanup depends on the event and not on the
  // button.
  dialog.addEventListener('close', () => {
    dialog.remove();
    tell('closed');
  });
  dialog.showModal();
  // Delayed until the caller has finished its setup, such as adding buttons.
  setTimeout(() => tell('started'));
  return { dialog, video, addButton };
}
