/** A picture of the garden, the same for the same name, in the light of its hour. */
export function drawGarden(name: string, time: Date): string {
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
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="640" height="360" viewBox="0 0 640 360">' +
    `<rect width="640" height="360" fill="${sky}"/><rect y="240" width="640" height="120" fill="${ground}"/>` +
    `<circle cx="${40 + hour * 24}" cy="60" r="22" fill="${isNight ? '#e9ecf2' : '#ffe9a8'}"/>` +
    trees.join('') +
    '<path d="M270 360l40-120h20l60 120z" fill="#b9a98d"/>' +
    `<text x="16" y="344" font-family="monospace" font-size="18" fill="#fff">${time.toLocaleString('sv')}</text>` +
    '</svg>'
  );
}
