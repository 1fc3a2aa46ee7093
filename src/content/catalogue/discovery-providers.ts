/** An external service that people use with their own account or device. */
export interface Provider {
  /**
   * Prefixed by list: social-, app- or ai-. The prefix keeps entries of different lists apart when
   * they are put together, so a new entry should carry the one of its list. Nothing checks that
   * ids are unique.
   */
  id: string;
  title: string;
  /**
   * Leads to the provider's own pages. The app entries use a download or product page, not a
   * store.
   */
  url: string;
  /**
   * German only, as a plain string. It has no translations, unlike the labels typed LocalizedText
   * in the catalogue vocabulary.
   */
  body: string;
  /** Ids of topics. */
  tags: readonly string[];
  /** Result of the last visit to its site. */
  status: 'retrieved' | 'unconfirmed' | 'restricted';
}

/**
 * A status does not remove an entry: two of these three are 'restricted' and stay in the list. The
 * readonly types stop changes at compile time only, since the array is not frozen.
 */
export const SOCIAL_PROVIDERS: readonly Provider[] = [
  {
    id: 'social-youtube',
    title: 'YouTube',
    url: 'https://www.youtube.com/',
    body: 'Videos ansehen und Kanäle beim Anbieter öffnen. Gespeicherte Links kannst du in deiner Ordnung sammeln.',
    tags: ['kultur', 'lernen'],
    status: 'restricted',
  },
  {
    id: 'social-instagram',
    title: 'Instagram',
    url: 'https://www.instagram.com/',
    body: 'Beiträge, Reels und Profile beim Anbieter öffnen. Für private Inhalte brauchst du dort deinen Zugang.',
    tags: ['kultur', 'gesellschaft'],
    status: 'restricted',
  },
  {
    id: 'social-whatsapp',
    title: 'WhatsApp',
    url: 'https://www.whatsapp.com/',
    body: 'Nachrichten schreiben und telefonieren. Die Seite führt zum Zugang im Web und zu den Apps.',
    tags: ['alltag'],
    status: 'retrieved',
  },
];

/**
 * Tags are plain strings, so the compiler accepts a misspelt topic id here. A status outside the
 * three allowed words does fail to compile.
 */
export const APP_PROVIDERS: readonly Provider[] = [
  {
    id: 'app-firefox',
    title: 'Firefox',
    url: 'https://www.mozilla.org/firefox/new/',
    body: 'Den Browser herunterladen. Die Fassung für dein Gerät wählst du beim Anbieter.',
    tags: ['alltag'],
    status: 'retrieved',
  },
  {
    id: 'app-vlc',
    title: 'VLC',
    url: 'https://www.videolan.org/vlc/',
    body: 'Das Programm für Filme und Musik beim offiziellen Anbieter herunterladen.',
    tags: ['kultur'],
    status: 'unconfirmed',
  },
  {
    id: 'app-signal',
    title: 'Signal',
    url: 'https://signal.org/download/',
    body: 'Den Messenger für Android oder iPhone beim offiziellen Anbieter herunterladen.',
    tags: ['alltag'],
    status: 'retrieved',
  },
  {
    id: 'app-nextcloud',
    title: 'Nextcloud',
    url: 'https://nextcloud.com/install/',
    body: 'Apps für deine eigene Nextcloud herunterladen. Du brauchst einen Zugang zu einer Nextcloud.',
    tags: ['arbeit'],
    status: 'retrieved',
  },
];

/**
 * Each text leaves the account with the provider. Entries keep the order in which they are
 * written, as no code here sorts them.
 */
export const AI_PROVIDERS: readonly Provider[] = [
  {
    id: 'ai-chatgpt',
    title: 'ChatGPT',
    url: 'https://chatgpt.com/',
    body: 'Den Dienst öffnen. Gespräche und Zugang bleiben beim Anbieter.',
    tags: ['wissen', 'arbeit'],
    status: 'retrieved',
  },
  {
    id: 'ai-grok',
    title: 'Grok',
    url: 'https://grok.com/',
    body: 'Den Dienst öffnen. Deinen Zugang verwaltest du beim Anbieter.',
    tags: ['wissen'],
    status: 'retrieved',
  },
  {
    id: 'ai-claude',
    title: 'Claude',
    url: 'https://claude.ai/',
    body: 'Den Dienst öffnen. Deinen Zugang verwaltest du beim Anbieter.',
    tags: ['arbeit'],
    status: 'restricted',
  },
  {
    id: 'ai-gemini',
    title: 'Gemini',
    url: 'https://gemini.google.com/',
    body: 'Den Dienst öffnen. Deinen Zugang verwaltest du beim Anbieter.',
    tags: ['wissen'],
    status: 'restricted',
  },
];
