import { writeSamples } from './samples/write-samples';
import type { Run } from './statements';

/** The migrations, in order. Never change one that has been released; add another. */
export const MIGRATIONS: readonly (string | ((run: Run) => void))[] = [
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
];
