/** Symbols to choose from for a card; new cards have the first one. */
export const NODE_SYMBOLS: readonly string[] = [
  '✦ ✧ ✶ ✳ ★ ☆ ☀ ☾ ◉ ◈ ◇ ○ ◎ ◌ ◍ ▦',
  '▤ ▧ △ ▽ ⬡ ⬢ ∞ ≈ ≠ ± ∴ ∵ → ↗ ↔ ↻',
  '↺ ⇄ ⇢ ↳ ⌁ ⌘ ⌂ ⌖ ⚑ ⚐ ✓ ✕ ＋ − ？ ！',
  '§ ¶ ♪ ♫ ♬ ♡ ♥ ☁ ☂ ☕ ⚡ ⚙ ⚖ ⚓ ⚛ ⚘',
  '☘ ❀ ✿ ❖ ✺ ✹ ✷ ✴ ✱ ✻ ✽ ✾ ✥ ✣ ✢ ✚',
  '▸ ◂ ◐ ◑ ◒ ◓ ◕ ◔ ● ■ ▲ ◆ 🧠 🌱 💡 🎯',
  '🎨 📌 🪐 🧩 🗺 🧭 📷 🎬 🔑 🕰 🌀 🫧 🦋 🌊 🏔 🪴',
].flatMap((row) => row.split(' '));

/** Colours to choose from for a card. */
export const NODE_COLOR_SWATCHES = [
  '#fffdf6',
  '#f4eddb',
  '#f6df9d',
  '#ffd5a5',
  '#f2bfae',
  '#e7bccb',
  '#d9c8ef',
  '#bed3ee',
  '#a8ccd9',
  '#b5d4c5',
  '#d0dab7',
  '#dddfc8',
  '#e8e4db',
  '#96bda8',
  '#52796a',
  '#203f35',
  '#b86745',
  '#cf9460',
  '#4f6c92',
  '#777080',
  '#242c2a',
  '#ffffff',
  '#000000',
  'transparent',
] as const;
