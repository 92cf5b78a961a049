/** Direction of a camera in degrees from the centre, and its zoom factor. */
export interface Aim {
  pan: number;
  tilt: number;
  zoom: number;
}

/** Milliseconds that the cat needs to cross the garden. */
export const ROUND = 6000;

/** Draws the garden at the given hour. The same name gives the same picture. */
export function drawGarden(
  name: string,
  time: Date,
  { pan, tilt, zoom }: Aim = { pan: 0, tilt: 0, zoom: 1 },
  caption = time.toLocaleString('sv'),
): string {
  const hour = time.getHours();
  const isNight = hour < 7 || hour > 20;
  const [sky, ground] = isNight ? ['#1c2740', '#1d2b24'] : ['#9cc4dd', '#5d8a4e'];
  const seed = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 997, 7);
  const trees = [0, 1, 2, 3].map((index) => {
    const x = 60 + ((seed * (index + 3) * 37) % 520);
    const height = 70 + ((seed * (index + 1)) % 60);
    return (
      `<path d="M${x} 250v-${height / 2}" stroke="#4b3a2b" stroke-width="9"/>` +
      `<circle cx="${x}" cy="${250 - height}" r="${height / 2}" fill="${isNight ? '#233a2e' : '#3f6f3d'}"/>`
    );
  });
  const walked = (((time.getTime() + seed * 100) % ROUND) / ROUND) * 740 - 50;
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="640" height="360" viewBox="0 0 640 360">' +
    `<g transform="translate(320 180) scale(${zoom}) translate(${-320 - pan * 4} ${tilt * 2 - 180})">` +
    `<path d="M-400-200h1440v440H-400z" fill="${sky}"/><path d="M-400 240h1440v320H-400z" fill="${ground}"/>` +
    `<circle cx="${40 + hour * 24}" cy="60" r="22" fill="${isNight ? '#e9ecf2' : '#ffe9a8'}"/>` +
    trees.join('') +
    '<path d="M203 560l107-320h20l160 320z" fill="#b9a98d"/>' +
    `${drawCat(walked)}</g>` +
    `<text x="624" y="28" text-anchor="end" font-family="monospace" font-size="18" fill="#fff">${caption}</text>` +
    '</svg>'
  );
}

function drawCat(x: number): string {
  const step = Math.sin(x / 9) * 5;
  return (
    `<g transform="translate(${x} 285)" fill="#e0913f" stroke="#e0913f" stroke-width="5" stroke-linecap="round" stroke-linejoin="round">` +
    '<ellipse rx="20" ry="8"/><circle cx="24" cy="-9" r="7"/>' +
    `<path fill="none" d="M-20 0q-14-4-10-22M-14 4l${step} 16M13 4l${-step} 16M20-14v-6M28-14v-6"/></g>`
  );
}
