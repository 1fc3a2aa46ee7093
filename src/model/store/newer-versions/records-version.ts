/**
 * Raise it with each new field of a record: earlier versions of the app, which may still be open in another window, then
 * know that a project has fields which they must keep. The test beside this file tells when.
 */
export const RECORDS_VERSION = 3;

let newest = RECORDS_VERSION;

/** Notes with which version a project was stored that this page opens. */
export function noteRecordsVersion(version: number): void {
  newest = Math.max(newest, version);
}

/** The newest version with which a project was stored that this page has opened. */
export const newestRecordsVersion = (): number => newest;
