// Must run on old versions of Node, to report which version is needed.
const [major, minor] = process.versions.node.split('.').map(Number);

if (major < 20 || (major === 20 && minor < 19) || major === 21 || (major === 22 && minor < 12)) {
  console.error(`Korvo Ruv needs Node 22.12 or newer, or 20.19. This is ${process.versions.node}.`);
  process.exit(1);
}

import(`./${process.argv[2]}.mjs`).catch((error) => {
  console.error(error.sentence || error);
  process.exit(1);
});
