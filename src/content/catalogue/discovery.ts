/** The areas of the discover surface, in their order. */
export const DISCOVERY_KINDS = ['websites', 'social', 'apps', 'ai', 'elements'] as const;

/**
 * Derived from the array, so a kind added there also widens this type and the tile ids.
 */
export type DiscoveryKind = (typeof DISCOVERY_KINDS)[number];

export interface DiscoveryTile {
  kind: DiscoveryKind;
  /**
   * The type alone would accept the id of another kind. The two agree because tile() builds both
   * from one argument.
   */
  id: `discovery-${DiscoveryKind}`;
  title: string;
  image: string;
  body: string;
}

/**
 * The picture is passed apart from the kind because file names can differ: 'apps' gives the id
 * 'discovery-apps' but the image app-store.webp.
 */
const tile = (kind: DiscoveryKind, title: string, picture: string, body: string): DiscoveryTile => ({
  kind,
  id: `discovery-${kind}`,
  title,
  image: `/plexa/assets/frame-symbols-v1/${picture}.webp`,
  body,
});

export const DISCOVERY_TILES: readonly DiscoveryTile[] = [
  tile('websites', 'Websites', 'websites', 'Wissen, Dienste und Angebote im Web entdecken.'),
  tile('social', 'Social', 'social', 'Videos, Beiträge und Nachrichten bei deinen Anbietern öffnen.'),
  tile('apps', 'Apps', 'app-store', 'Anwendungen entdecken und beim jeweiligen Anbieter herunterladen.'),
  tile('ai', 'AI', 'ai', 'KI-Angebote öffnen und mit deinem Konto beim Anbieter nutzen.'),
  tile('elements', 'Elemente', 'elemente', 'Korvo-Projekte und nutzbare Bausteine entdecken.'),
];
