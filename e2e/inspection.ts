import { readFileSync } from 'node:fs';
import type axe from 'axe-core';
import { Page } from 'playwright-core';

const AXE = readFileSync('node_modules/axe-core/axe.min.js', 'utf8');

/** Finds flaws in the visible texts: translation keys, "undefined", cut texts and so on. Runs in the browser. */
function findFlaws(keys: string[]): string[] {
  const NONSENSE = /\b(undefined|null|NaN|Infinity|Invalid Date)\b|\[object|\{\{|\bfim:/;
  const KEY = /\b[A-Z][A-Z\d]+([._][A-Z\d]{2,})+\b/;
  const known = new Set(keys);
  const flaws = new Set<string>();

  const note = (flaw: string, text: string, element: Element) => {
    let view = element;
    while (!view.localName.includes('-') && view.parentElement) view = view.parentElement;
    flaws.add(`${flaw}: "${text.slice(0, 60)}" in ${view.localName}`);
  };
  const isShown = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true, opacityProperty: true });

  function read(text: string, element: Element): void {
    if (NONSENSE.test(text)) note('nonsense', text, element);
    else if (KEY.test(text) || known.has(text)) note('raw key', text, element);
  }

  /** Text that is clipped by an element that can't be scrolled. */
  function cutOff(node: Text): string | undefined {
    const range = document.createRange();
    range.selectNodeContents(node);
    const { left, right, top, bottom, width } = range.getBoundingClientRect();
    if (!width) return undefined;
    // The line box is higher than the letters
    const leeway = parseFloat(getComputedStyle(node.parentElement!).fontSize) / 3;
    let [checksX, checksY] = [true, true];
    for (let box = node.parentElement; box && box !== document.body; box = box.parentElement) {
      const { position, overflowX, overflowY, textOverflow, webkitLineClamp } =
        getComputedStyle(box);
      const frame = box.getBoundingClientRect();
      const isOutX = left < frame.left - 1 || right > frame.right + 1;
      const isOutY = top < frame.top - leeway || bottom > frame.bottom + leeway;
      const scrollsY = /auto|scroll/.test(overflowY);
      // Lists should only scroll vertically
      const scrollsX = /auto|scroll/.test(overflowX) && !box.matches('.tn-scroll');
      if (scrollsX) checksX = false;
      if (scrollsY) checksY = false;
      const isCut =
        (checksX && isOutX && (overflowX !== 'visible' || box.matches('button'))) ||
        (checksY && isOutY && overflowY !== 'visible');
      if (isCut) {
        return textOverflow === 'ellipsis' || webkitLineClamp !== 'none' ? 'shortened' : 'cut off';
      }
      if (position === 'fixed') break;
    }
    const isOffX = checksX && (left < -1 || right > innerWidth + 1);
    const isOffY = checksY && (top < -leeway || bottom > innerHeight + leeway);
    return isOffX || isOffY ? 'off the screen' : undefined;
  }

  /** A word that is broken across two lines without a hyphen, because its element is too narrow. */
  function tornWord(node: Text): string | undefined {
    const range = document.createRange();
    return [...node.data.matchAll(/\p{L}{5,}/gu)].find(({ 0: word, index }) => {
      range.setStart(node, index + 1); // the dash of a soft hyphen belongs to the next letter
      range.setEnd(node, index + word.length);
      return new Set([...range.getClientRects()].map(({ top }) => top)).size > 1;
    })?.[0];
  }

  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const node = texts.currentNode as Text;
    const [text, element] = [node.data.trim(), node.parentElement!];
    if (!text || !isShown(element)) continue;
    read(text, element);
    if (element.closest('.tn-unseen')) continue;
    const [flaw, word] = [cutOff(node), tornWord(node)];
    if (flaw) note(flaw, text, element);
    if (word) note('torn', word, element);
  }
  for (const name of ['aria-label', 'aria-valuetext', 'placeholder', 'title', 'alt']) {
    for (const element of document.querySelectorAll(`[${name}]`)) {
      if (isShown(element)) read(element.getAttribute(name)!, element);
    }
  }
  return [...flaws];
}

/** Flaws in the visible texts. Only the given names, written by users, may be cut with an ellipsis. */
export async function flawsOf(page: Page, keys: string[], names: string[]): Promise<string[]> {
  const flaws = await page.evaluate(findFlaws, keys);
  return flaws.filter(
    (flaw) => !names.some((name) => flaw.startsWith(`shortened: "${name.slice(0, 60)}"`)),
  );
}

/** Serious accessibility problems found by axe. */
export async function barriersOf(page: Page, within: string): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(AXE);
  return page.evaluate(async (within) => {
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run(within, {
      resultTypes: ['violations'],
      iframes: false,
      // The page itself can't be zoomed, only charts and pictures
      rules: { 'meta-viewport': { enabled: false } },
    });
    return violations.flatMap(({ id, nodes }) =>
      nodes
        .filter(({ impact }) => impact === 'serious' || impact === 'critical')
        .map(({ html }) => `${id}: ${html.replace(/ _ng[\w-]+=""/g, '').slice(0, 160)}`),
    );
  }, within);
}

/** Controls that don't show that they have the focus, or whose ring is cut off. Runs in the browser. */
function findHiddenFocus(): string[] {
  const flaws = new Set<string>();
  // A question as a whole has the focus when it opens, without a ring
  const controls = 'a[href], button, input, select, textarea, [tabindex="0"]:not(.alert-wrapper)';
  for (const control of document.querySelectorAll<HTMLElement>(controls)) {
    if (!control.checkVisibility({ visibilityProperty: true })) continue;
    control.focus();
    if (document.activeElement !== control) continue;
    const frame = control.parentElement!;
    // The field of a slider or a search is invisible, and its knob or frame has the ring
    const ringed = [control, frame, ...frame.querySelectorAll('.knob, svg')].find(
      (part) => getComputedStyle(part).outlineStyle !== 'none',
    );
    const name = (control.ariaLabel ?? control.textContent).trim().slice(0, 40);
    const where = `"${name}" in ${frame.localName}`;
    if (!ringed) {
      flaws.add(`no ring: ${where}`);
      continue;
    }
    const { outlineWidth, outlineOffset } = getComputedStyle(ringed);
    const reach = parseFloat(outlineWidth) + parseFloat(outlineOffset);
    const { left, right } = ringed.getBoundingClientRect();
    let isCut = false;
    for (let box = ringed.parentElement; box && !isCut; box = box.parentElement) {
      const { display, overflowX, position } = getComputedStyle(box);
      const edges = box.getBoundingClientRect();
      isCut =
        display !== 'contents' &&
        overflowX !== 'visible' &&
        (left - reach < edges.left - 1 || right + reach > edges.right + 1);
      if (position === 'fixed') break;
    }
    if (isCut) flaws.add(`a ring that is cut off: ${where}`);
  }
  return [...flaws];
}

/** Controls on which users of a keyboard can't see the focus. */
export async function hiddenFocusOf(page: Page): Promise<string[]> {
  await page.keyboard.press('Tab'); // browsers draw no ring after a tap
  return page.evaluate(findHiddenFocus);
}

/** Controls of a device that are hidden below the edge of its page. Only lists may scroll. Runs in the browser. */
function findHiddenControls(): string[] {
  const controls = document.querySelectorAll<HTMLElement>(
    'tn-detail-header ~ * :is(button, input)',
  );
  const isHidden = (control: HTMLElement) => {
    const { top, height } = control.getBoundingClientRect();
    for (let box = control.parentElement; box; box = box.parentElement) {
      const frame = box.getBoundingClientRect();
      const isOutside = top + height / 2 < frame.top || top + height / 2 > frame.bottom;
      const scrolls = /auto|scroll/.test(getComputedStyle(box).overflowY);
      if (scrolls && isOutside)
        return !box.matches('.tn-content, :has(.tn-list, .tn-tiles, .tn-cards)');
    }
    return false;
  };
  return [...controls]
    .filter(
      (control) =>
        !control.closest('[inert]') && control.checkVisibility({ visibilityProperty: true }),
    )
    .filter(isHidden)
    .map(
      (control) => `hidden below the edge: "${control.ariaLabel ?? control.textContent.trim()}"`,
    );
}

export const hiddenControlsOf = (page: Page) => page.evaluate(findHiddenControls);
