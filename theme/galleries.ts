import { Theme } from './theme';

/** Icons that users can give to a room. A chosen one is stored by category and label. */
export const defaultIcons: Theme['defaultIcons'] = {
  ROOMS: {
    living: 'tn-icon-room-living',
    kitchen: 'tn-icon-room-kitchen',
    dining: 'tn-icon-room-dining',
    bedroom: 'tn-icon-room-bedroom',
    children: 'tn-icon-room-children',
    baby: 'tn-icon-room-baby',
    bathroom: 'tn-icon-room-bathroom',
    shower: 'tn-icon-room-shower',
    toilet: 'tn-icon-room-toilet',
    study: 'tn-icon-room-study',
    hall: 'tn-icon-room-hall',
    wardrobe: 'tn-icon-room-wardrobe',
    stairs: 'tn-icon-room-stairs',
    laundry: 'tn-icon-room-laundry',
    workshop: 'tn-icon-room-workshop',
    library: 'tn-icon-room-library',
    music: 'tn-icon-room-music',
    cinema: 'tn-icon-room-cinema',
    gym: 'tn-icon-room-gym',
    wine: 'tn-icon-room-wine',
  },
  LEVELS: {
    house: 'tn-icon-room-house',
    basement: 'tn-icon-room-basement',
    groundFloor: 'tn-icon-room-ground-floor',
    firstFloor: 'tn-icon-room-first-floor',
    secondFloor: 'tn-icon-room-second-floor',
    attic: 'tn-icon-room-attic',
  },
  OUTSIDE: {
    garden: 'tn-icon-room-garden',
    trees: 'tn-icon-room-trees',
    terrace: 'tn-icon-room-terrace',
    balcony: 'tn-icon-room-balcony',
    greenhouse: 'tn-icon-room-greenhouse',
    pool: 'tn-icon-room-pool',
    garage: 'tn-icon-room-garage',
    parking: 'tn-icon-room-parking',
  },
};

/** `scripts/draw-pictures.mjs` draws them. */
const pictures = (folder: string, ending: string, names: string) =>
  names.split(' ').map((name) => `assets/${folder}/${name}.${ending}`);

/** Pictures that users can choose for the app and for their rooms. */
export const backgrounds: Theme['backgrounds'] = {
  BACKGROUND: pictures(
    'backgrounds',
    'webp',
    'evening dawn dunes forest lavender mist night peaks sea',
  ),
  GROUP_PICTURE: pictures(
    'rooms',
    'jpg',
    'room living kitchen dining bedroom children baby bathroom shower toilet study hall wardrobe ' +
      'stairs laundry workshop library music cinema games gym wine basement attic boiler garage ' +
      'parking garden terrace balcony pool greenhouse',
  ),
};
