/** Responses for known addresses. All others can't be reached. */
export const SAVED_PAGES: Readonly<Record<string, () => string>> = {
  'https://stadtgarten.example/kompost': () => `<!doctype html>
<html lang="de"><head><meta charset="utf-8">
<title>Kompost | Stadtgarten</title>
<meta property="og:title" content="Kompost in vier Schichten">
<meta property="og:description" content="Was in die Kiste darf, was draußen bleibt und woran man reife Erde erkennt.">
<meta property="og:image" content="https://stadtgarten.example/bilder/kompost.jpg">
<meta property="og:video" content="https://stadtgarten.example/filme/umsetzen.mp4">
</head><body><h1>Kompost in vier Schichten</h1>
<p>Unten grobe Zweige, darauf feuchte Küchenreste, trockenes Laub und eine Schaufel alte Erde.</p>
<a href="/blaetter/kompost.pdf">Merkblatt als PDF</a></body></html>`,

  'https://backstube.example/roggenbrot': () => `<!doctype html>
<html lang="de"><head><title>Roggenbrot &amp; Sauerteig</title></head>
<body><h1>Roggenbrot &amp; Sauerteig</h1><p>Der Teig ruht über Nacht, das Brot noch einen Tag länger.</p></body></html>`,

  'https://chronik.example/alles': () => {
    const entry = '<p>Montag: Der Fluss steht hoch, die Fähre bleibt am Ufer.</p>\n';
    return `<!doctype html><title>Chronik der Fähre</title>\n${entry.repeat(Math.ceil(1_000_000 / entry.length))}`;
  },
};
