import type { NativeBridge } from './native/bridge';
import type { DesktopCommands } from './native/export-file';

declare global {
  /** Globals that the scripts before the app and its host may set. */
  interface Window {
    /** The page runs in the Android app, with or without its bridge. */
    __PLEXA_ANDROID__?: boolean;
    KorvoNative?: NativeBridge;
    /** The page runs in a desktop host, which saves files. */
    __KORVO_DESKTOP__?: boolean;
    KorvoDesktop?: DesktopCommands;
    /** Packaged files: maps paths on our site to local addresses. */
    __PLEXA_PUBLIC_MEDIA__?: Readonly<Record<string, string>>;
    /** Built-in pictures by id; boards refer to them as "builtin:". */
    __PLEXA_ASSETS__?: Readonly<Record<string, string>>;
    /** Addresses of packaged PDF files. */
    __KORVO_OFFLINE_PDF_URLS__?: ReadonlySet<string>;
    /** Reads a file of the dictionary that is packaged with the app, plain or gzip. */
    __PLEXA_DICTIONARY_LOADER__?: (name: string) => Uint8Array<ArrayBuffer> | Promise<Uint8Array<ArrayBuffer>>;
  }
}
