/*
 * Checks the phrases of TimeWordsService against the real dictionaries, so a changed text in
 * assets can fail these tests as well as changed code. Each row builds a service for one language
 * and compares whole phrases, which covers word order, ordinals and the gender of ranks.
 */
import { readFileSync } from 'node:fs';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { UserConventionsService } from '../../../tavrino/format/user-conventions.service';
import { Configuration } from './time-trigger';
import { TimeWordsService } from './time-words.service';

/**
 * Call it once per test: TestBed can't be configured again after something has been injected from
 * it.
 */
function wordsIn(language: string): TimeWordsService {
  // The language is needed twice: here for weekday names and dates, and in the translation
  // provider for the texts.
  const user = { language: () => language };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: language }),
      { provide: UserConventionsService, useValue: user },
    ],
  });
  // The path is relative to the working directory, so the tests have to run from the project's
  // root.
  const texts = JSON.parse(readFileSync(`assets/i18n/${language}.json`, 'utf8'));
  // Must come before the first phrase is requested, because instant returns the bare key while a
  // text is missing.
  TestBed.inject(TranslateService).setTranslation(language, texts);
  return TestBed.inject(TimeWordsService);
}

const weekly = { days: 'MONDAY;FRIDAY' };
const monthly = { mode: 'SELECTED_DAY_OF_MONTH', day: '1' };
const ranked = { mode: 'RANK_DAY_OF_WEEK', rank: 'FIRST', dayOfWeek: 'SUNDAY' };
const yearly = { mode: 'SELECTED_DAY_OF_MONTH', day: '24', month: '12' };

// The columns are language, type, configuration, text of the editor's row and text of the
// trigger's page. With month DEC, Number gives NaN, so the page names only the day, while the row
// prints the month as stored.
it.each<[string, string, Configuration, string, string]>([
  ['en', 'DAILY', {}, '... every day', 'Every day'],
  ['en', 'WEEKLY', weekly, '... every Mon, Fri', 'Every Mon, Fri'],
  ['en', 'MONTHLY', monthly, '... every month, day 1', 'Every month, on the 1st'],
  ['en', 'MONTHLY', ranked, '... every month, first Sunday', 'Every month, on the first Sunday'],
  ['en', 'YEARLY', yearly, '... every year, month 12, day 24', 'Every year, on 24 December'],
  [
    'en',
    'YEARLY',
    { day: '24', month: 'DEC' },
    '... every year, month DEC, day 24',
    'Every year, on 24',
  ],
  ['en', 'ONE_SHOT', { date: '2024-12-24' }, '', 'Only once'],
  ['de', 'WEEKLY', weekly, '... jeden Mo, Fr', 'Jeden Mo, Fr'],
  ['de', 'YEARLY', yearly, '... jedes Jahr am 24. Dezember', 'Jedes Jahr am 24. Dezember'],
  ['fr', 'MONTHLY', monthly, '... chaque mois, le 1er', 'Chaque mois, le 1er'],
  ['it', 'MONTHLY', ranked, '... ogni mese: prima domenica', 'Ogni mese: prima domenica'],
  ['pt', 'MONTHLY', ranked, '... todos os meses: 1.º domingo', 'Todos os meses: 1.º domingo'],
  ['cs', 'YEARLY', yearly, '... každý rok 24. prosince', 'Každý rok 24. prosince'],
])('says in %s when a trigger repeats: %s %j', (language, type, configuration, row, page) => {
  const words = wordsIn(language);
  const trigger = { id: '', type, configuration };
  expect([words.getRepetitionLabel(trigger), words.getRepeatString(trigger)]).toEqual([row, page]);
});

// The English pattern accepts one or more spaces after the minus sign. The offset 00:00:00 shows
// that a shift of zero drops the direction, although the stored position says AFTER.
it.each([
  ['en', 'BEFORE_SUNSET', '00:15:00', /^at sunset - +15min$/],
  ['en', 'AFTER_SUNRISE', '00:00:00', /^at sunrise$/],
  ['de', 'BEFORE_SUNSET', '00:15:00', /^15 Min. vor Sonnenuntergang$/],
])('says in %s when in the day: %s %s', (language, sunPosition, offset, text) => {
  const configuration = { timeProgramMode: 'EPHEMERIS', sunPosition, offset };
  expect(wordsIn(language).getTimeLabel(configuration)).toMatch(text);
});
