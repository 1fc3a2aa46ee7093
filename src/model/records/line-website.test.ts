/*
 * Runs whole web sites through the validator and compares either the refusal code or the
 * normalized site, so one table covers limits, the order of checks and the normal form of
 * addresses.
 */
import { expect, test } from 'vitest';
import { many, section, website } from '../../testing/line-website';
import { outcome } from '../../testing/outcome';
import { validateLineWebsite } from './line-website';

// The repeated id is reported before the `http` address of the same section. A section at 50 with
// width 60 would end at 110 percent. An empty address vanishes along with unknown fields.
test.each([
  [website(...many(25)), 'line-website'],
  [{ ...website(), screens: 1.5 }, 'line-website'],
  [{ ...website(section('')), background: 'red' }, 'line-website'],
  [website(section('a'), section('a', { url: 'http://beispiel.de' })), 'line-section'],
  [website(section('a', { x: 50, width: 60 })), 'line-section'],
  [website(section('a', { url: 'http://beispiel.de' })), 'line-section-url'],
  [website(section('a', { url: 'https://anna@beispiel.de' })), 'line-section-url'],
  [website(section('a', { url: '', colour: 'red' })), website(section('a'))],
  [website(section('a', { url: 'https://Beispiel.de' })), website(section('a', { url: 'https://beispiel.de/' }))],
  [website(...many(24)), website(...many(24))],
])('%j is accepted or refused', (value, expected) => {
  expect(outcome(() => validateLineWebsite(value))).toEqual(expected);
});
