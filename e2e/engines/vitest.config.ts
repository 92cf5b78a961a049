/*
 * Takes over the usual test settings but runs only the tour.
 */
import usual from '../../vitest.config';

export default { test: { ...usual.test, include: ['e2e/engines/tour.ts'] } };
