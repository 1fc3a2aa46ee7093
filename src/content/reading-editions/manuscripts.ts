/*
 * Describes the four manuscripts as shared constants, so that a new version's path and wording
 * change in one place for the editions importing them. Editions put the constant in their sources
 * list and refer to it from sections by its id, so changing an id means changing those strings
 * too.
 */
import type { EditionSource } from './reading-edition';

/** The manuscripts that the editions were edited from. `location` names the sections that the whole series draws on. */
export const FOUNDATIONS: EditionSource = {
  id: 'foundations',
  kind: 'manuscript',
  title: 'Elia Vorano: Ruv · Grundlagen',
  url: '/works/manuscripts/ruv-grundlagen-2026-07-14.pdf',
  location: 'Fassung vom 14. Juli 2026 · Abschnitte 1 bis 5 · Fachmanuskript',
};

/**
 * The range must cover what editions cite in their basis, for example section 7 in
 * koffer-packen.ts.
 */
export const APPLICATIONS: EditionSource = {
  id: 'applications',
  kind: 'manuscript',
  title: 'Elia Vorano: Ruv · Anwendungen',
  url: '/works/manuscripts/ruv-anwendungen-2026-07-14.pdf',
  location: 'Fassung vom 14. Juli 2026 · Abschnitte 1 bis 8 · Fachmanuskript',
};

export const MEANING: EditionSource = {
  id: 'meaning',
  kind: 'manuscript',
  title: 'Elia Vorano: Ruv · Bedeutung',
  url: '/works/manuscripts/ruv-bedeutung-2026-07-14.pdf',
  location: 'Fassung vom 14. Juli 2026 · Abschnitte 2 bis 6 · Fachmanuskript',
};

/**
 * Sections 3 and 4 are left out; nachbar-keine-adresse.ts cites section 5, which lies within the
 * range.
 */
export const DESIGN: EditionSource = {
  id: 'design',
  kind: 'manuscript',
  title: 'Elia Vorano: Ruv · Gestaltung',
  url: '/works/manuscripts/ruv-gestaltung-2026-07-14.pdf',
  location: 'Fassung vom 14. Juli 2026 · Abschnitte 2 und 5 bis 7 · Fachmanuskript',
};
