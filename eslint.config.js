/*
 * Lints TypeScript and Angular templates with a set of rules for each. The processor extracts
 * inline templates from components, so that the rules for HTML files apply to them too.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { layers } from './scripts/layers.mjs';

/**
 * Shown by both selectors below: one finds listeners in object literals, such as `'(click)':
 * 'isOpen = false'`, the other those in templates. An assignment has the value assigned, so
 * `isOpen = !isOpen` gives false whenever it closes something.
 */
const CANCELS =
  'A listener that gives false cancels the event: the browser no longer scrolls, say. Call a method.';

export default tseslint.config(
  { ignores: ['dist/', '.angular/', '.cache/', 'node_modules/'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { map: { rules: { layers } } },
    rules: {
      'map/layers': 'error',
      'no-restricted-syntax': [
        'error',
        { selector: 'Property[key.value=/^\\(/][value.value=/= *(false|!.*)$/]', message: CANCELS },
      ],
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/prefer-inject': 'off',
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      'no-restricted-syntax': [
        'error',
        { selector: 'BoundEvent[handler.source=/= *(false|!.*)$/]', message: CANCELS },
      ],
    },
  },
);
