import type { DesktopCommands } from './native/export-file';
import type { NativeBridge } from './native/router';

declare global {
  /** What the scripts before the app and the app around the page may leave on the window. */
  interface Window {
    /** The page runs as the Android app, whether its bridge is there or not. */
    __PLEXA_ANDROID__?: boolean;
    KorvoNative?: NativeBridge;
    /** A desktop host is around the page and takes its files. */
    __KORVO_DESKTOP__?: boolean;
    KorvoDesktop?: DesktopCommands;
    /** Packaged files: path on our site to the address of the copy. */
    __PLEXA_PUBLIC_MEDIA__?: Readonly<Record<string, string>>;
    /** Pictures that boards name as "builtin:", by their id. */
    __PLEXA_ASSETS__?: Readonly<Record<string, string>>;
    /** Addresses of the PDF files that were packaged with the app. */
    __KORVO_OFFLINE_PDF_URLS__?: ReadonlySet<string>;
  }
}
