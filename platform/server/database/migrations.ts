import { writeSampleLines } from '../samples/write-sample-lines';
import { writeSamples } from '../samples/write-samples';
import { separateWorkPages } from '../work-rows';
import { cleanPublished } from './clean-published';
import { forgetPhotoNames } from './forget-photo-names';
import { forgetRemoved } from './forget-removed';
import { keepShown } from './keep-shown';
import { createSearchIndex } from './search-index';
import type { Run, Select } from './statements';

/** Writes the file anew, without what older servers have deleted and not overwritten. */
export const VACUUM = 'VACUUM';

/** The migrations, in order. Never change one that has been released; add another. */
export const MIGRATIONS: readonly (string | ((run: Run, select: Select) => void))[] = [
  `CREATE TABLE account (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE,
    password TEXT NOT NULL,
    name TEXT,
    terms TEXT
  ) STRICT;
  CREATE TABLE session (
    token TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    expires INTEGER NOT NULL
  ) STRICT;
  CREATE TABLE sign_in_failure (email TEXT NOT NULL, time INTEGER NOT NULL) STRICT;
  CREATE INDEX sign_in_failures ON sign_in_failure (email, time)`,

  `CREATE TABLE reply (
    number INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    element TEXT NOT NULL,
    author TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    body TEXT NOT NULL
  ) STRICT;
  CREATE INDEX replies ON reply (element, number);
  CREATE TABLE report (
    number INTEGER PRIMARY KEY AUTOINCREMENT,
    reporter TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    kind TEXT NOT NULL,
    target TEXT NOT NULL,
    reason TEXT NOT NULL,
    details TEXT NOT NULL
  ) STRICT;
  CREATE TABLE block (
    blocker TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    blocked TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    PRIMARY KEY (blocker, blocked)
  ) STRICT`,

  `CREATE TABLE post (
    number INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    author TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    entry TEXT NOT NULL,
    map TEXT NOT NULL
  ) STRICT;
  CREATE TABLE media (
    id TEXT PRIMARY KEY,
    post TEXT NOT NULL REFERENCES post (id) ON DELETE CASCADE,
    type TEXT NOT NULL,
    content BLOB NOT NULL
  ) STRICT;
  CREATE TABLE work (
    id TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    digest TEXT NOT NULL,
    package TEXT NOT NULL,
    UNIQUE (account, digest)
  ) STRICT;
  CREATE TABLE share_token (
    token TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    expires INTEGER NOT NULL
  ) STRICT;
  CREATE TABLE approval (
    challenge TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    expires INTEGER NOT NULL
  ) STRICT`,

  writeSamples,

  // The id of a line is that of its author's account.
  `CREATE TABLE line (
    id TEXT PRIMARY KEY REFERENCES account (id) ON DELETE CASCADE,
    draft TEXT NOT NULL,
    revision INTEGER NOT NULL,
    published TEXT NOT NULL,
    timeline TEXT NOT NULL
  ) STRICT;
  CREATE INDEX lines ON line (published);
  CREATE TABLE line_file (
    id TEXT PRIMARY KEY,
    line TEXT NOT NULL REFERENCES line (id) ON DELETE CASCADE,
    type TEXT NOT NULL,
    content BLOB NOT NULL
  ) STRICT;
  CREATE INDEX line_files ON line_file (line);
  CREATE TABLE collected (
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    line TEXT NOT NULL REFERENCES line (id) ON DELETE CASCADE,
    block TEXT NOT NULL,
    collected INTEGER NOT NULL DEFAULT 0,
    in_order INTEGER NOT NULL DEFAULT 0,
    saved TEXT NOT NULL,
    PRIMARY KEY (account, line, block)
  ) STRICT;
  CREATE INDEX collectors ON collected (line);
  CREATE TABLE line_notice (
    id TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    line TEXT NOT NULL REFERENCES line (id) ON DELETE CASCADE,
    block TEXT,
    publication TEXT NOT NULL,
    title TEXT NOT NULL,
    created TEXT NOT NULL,
    read TEXT
  ) STRICT;
  CREATE INDEX line_notices ON line_notice (account, created);
  CREATE TABLE connection (
    number INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    asker TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    asked TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    block TEXT NOT NULL,
    status TEXT NOT NULL
  ) STRICT;
  CREATE UNIQUE INDEX connected_pairs ON connection (min(asker, asked), max(asker, asked));
  CREATE TABLE message (
    id TEXT NOT NULL,
    connection TEXT NOT NULL REFERENCES connection (id) ON DELETE CASCADE,
    sender TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    body TEXT NOT NULL,
    created TEXT NOT NULL,
    PRIMARY KEY (connection, id)
  ) STRICT;
  CREATE INDEX messages ON message (connection, created, id)`,

  writeSampleLines,

  // Every reference to another row has an index, or deleting that row would read the whole table.
  `CREATE INDEX sessions ON session (account);
  CREATE INDEX share_tokens ON share_token (account);
  CREATE INDEX approvals ON approval (account);
  CREATE INDEX posts ON post (author, number);
  CREATE INDEX post_media ON media (post);

  CREATE INDEX authored_replies ON reply (author);
  CREATE INDEX reports ON report (reporter);
  CREATE INDEX blocked_by ON block (blocked);
  CREATE INDEX notices_of_line ON line_notice (line);
  CREATE INDEX asked_by ON connection (asker, number);
  CREATE INDEX asked ON connection (asked, number);
  CREATE INDEX sent_messages ON message (sender);
  CREATE INDEX collections ON collected (account, saved DESC, line, block);
  DROP INDEX collectors;
  CREATE INDEX collectors ON collected (line, in_order, account)`,

  // Lists read many lines, but not their long texts.
  `CREATE TABLE line_content (
    line TEXT PRIMARY KEY REFERENCES line (id) ON DELETE CASCADE,
    draft TEXT NOT NULL,
    timeline TEXT NOT NULL
  ) STRICT;
  INSERT INTO line_content SELECT id, draft, timeline FROM line;
  ALTER TABLE line ADD COLUMN title TEXT NOT NULL DEFAULT '';
  ALTER TABLE line ADD COLUMN cover TEXT NOT NULL DEFAULT '';
  UPDATE line SET title = draft ->> 'title', cover = draft ->> 'coverId';
  ALTER TABLE line DROP COLUMN draft;
  ALTER TABLE line DROP COLUMN timeline;
  DROP INDEX lines;
  CREATE INDEX lines ON line (published DESC, id)`,

  createSearchIndex,

  cleanPublished,

  'ALTER TABLE work ADD COLUMN created TEXT',

  // The forms that were accepted, with the addresses to which they led. Addresses of people are only kept as digests.
  `CREATE TABLE sent_form (key TEXT PRIMARY KEY, address TEXT NOT NULL, expires INTEGER NOT NULL) STRICT;
  CREATE INDEX sent_forms ON sent_form (expires);
  DELETE FROM sign_in_failure`,

  forgetRemoved,

  // Once more, since it now finds more details.
  cleanPublished,

  separateWorkPages,

  VACUUM,

  // Now it also names files as their elements are called.
  cleanPublished,

  VACUUM,

  'ALTER TABLE post ADD COLUMN digest TEXT',

  forgetPhotoNames,

  // The order tables of those who have taken a line over show its cover by the id that it had then.
  `CREATE TABLE former_cover (id TEXT PRIMARY KEY, line TEXT NOT NULL REFERENCES line (id) ON DELETE CASCADE) STRICT;
  CREATE INDEX former_covers ON former_cover (line)`,

  'ALTER TABLE reply ADD COLUMN created INTEGER NOT NULL DEFAULT 0',

  // What people keep in their order stays there when its author removes the line, and is marked again in the next one. The
  // id of a line is that of its author's account.
  `CREATE TABLE kept (
    account TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    line TEXT NOT NULL REFERENCES account (id) ON DELETE CASCADE,
    block TEXT NOT NULL,
    collected INTEGER NOT NULL DEFAULT 0,
    in_order INTEGER NOT NULL DEFAULT 0,
    saved TEXT NOT NULL,
    PRIMARY KEY (account, line, block)
  ) STRICT;
  INSERT INTO kept SELECT * FROM collected;
  DROP TABLE collected;
  ALTER TABLE kept RENAME TO collected;
  CREATE INDEX collectors ON collected (line, in_order, account);
  CREATE INDEX collections ON collected (account, saved DESC, line, block)`,

  keepShown,

  VACUUM,
];
