import type { ComponentType } from 'react';
import { type LocalizedText, localizedText, sameText } from '../../base/languages';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { WORDS } from '../../content/texts/words';
import { lazyScreen } from '../../ui/lazy-screen';
import { openItem } from '../items/find-item';
import type { Selector } from '../state/selector';
import { APP_DEPOT_TEXTS } from './create/app-depot-texts';
import { MORE_TEXTS } from './more-texts';
import type { ToolPanelId } from './panel-ids';

export interface ToolPanel {
  /** What screen readers call it. */
  name: LocalizedText;
  /** Its heading, where that says something else. */
  title?: LocalizedText | Selector<string | undefined>;
  /** Loaded when the panel opens first. */
  body: ComponentType;
  /** The body is a dialog of its own, and not the content of the usual sheet. */
  isDialog?: boolean;
}

/** Some names are German in every language. */
const MAP = sameText('Map gestalten');
const OWN_MAP = sameText('Deine Map');
const INNER_WEBSITE = localizedText(
  'Innenordnung · Website',
  'Inner order · Website',
  'Ordre intérieur · Site web',
  'الترتيب الداخلي · موقع ويب',
  'İç düzen · Web sitesi',
  'Orden interior · Sitio web',
);

export const TOOL_PANELS: Readonly<Record<ToolPanelId, ToolPanel>> = {
  map: {
    name: DESIGN_LABELS.design,
    body: lazyScreen(() => import('./categories/arrange-panel').then((module) => module.ArrangePanel)),
    isDialog: true,
  },
  more: {
    name: DESIGN_LABELS.tools,
    body: lazyScreen(() => import('./more-panel').then((module) => module.MorePanel)),
  },
  messenger: {
    name: sameText('Messenger'),
    body: lazyScreen(() => import('./messenger-entry').then((module) => module.MessengerEntry)),
  },
  contacts: {
    name: MAP,
    title: OWN_MAP,
    body: lazyScreen(() => import('./messenger-entry').then((module) => module.ContactsEntry)),
  },
  apps: {
    name: APP_DEPOT_TEXTS.title,
    body: lazyScreen(() => import('./create/apps-panel').then((module) => module.AppsPanel)),
  },
  pdf: {
    name: SEARCH_PANEL_TEXTS.pdf,
    body: lazyScreen(() => import('./pdf-panel').then((module) => module.PdfPanel)),
  },
  move: {
    name: SEARCH_PANEL_TEXTS.move,
    body: lazyScreen(() => import('./move-panel').then((module) => module.MovePanel)),
  },
  'interior-link': {
    name: MAP,
    title: INNER_WEBSITE,
    body: lazyScreen(() => import('./interior-link-panel').then((module) => module.InteriorLinkPanel)),
  },
  import: {
    name: SEARCH_PANEL_TEXTS.import,
    body: lazyScreen(() => import('./source/source-panel').then((module) => module.SourcePanel)),
  },
  account: {
    name: SEARCH_PANEL_TEXTS.account,
    body: lazyScreen(() => import('./account-access').then((module) => module.AccountAccess)),
  },
  public: {
    name: sameText('Öffentliche Map'),
    body: lazyScreen(() => import('./public-map-panel').then((module) => module.PublicMapPanel)),
  },
  filter: {
    name: PUBLIC_MAP_LABELS.filter,
    body: lazyScreen(() => import('./public-filter-panel').then((module) => module.PublicFilterPanel)),
    isDialog: true,
  },
  learn: {
    name: MORE_TEXTS.learn,
    body: lazyScreen(() => import('./learn-panel').then((module) => module.LearnPanel)),
  },
  add: {
    name: sameText('Element hinzufügen'),
    title: sameText('Hinzufügen'),
    body: lazyScreen(() => import('./create/add-panel').then((module) => module.AddPanel)),
  },
  edit: {
    name: sameText('Element gestalten'),
    title: (state, host) => openItem(state, host)?.title,
    body: lazyScreen(() => import('./edit-panel').then((module) => module.EditPanel)),
  },
  form: {
    name: WORDS.edit,
    body: lazyScreen(() => import('./form-panel').then((module) => module.FormPanel)),
    isDialog: true,
  },
  profile: {
    name: MAP,
    title: sameText('Me'),
    body: lazyScreen(() => import('./profile-panel').then((module) => module.ProfilePanel)),
  },
  search: {
    name: sameText('Korvo'),
    body: lazyScreen(() => import('./search/search-panel').then((module) => module.SearchPanel)),
  },
};
