/** `YC_TEMPLATES`: ready scenes for the drawing canvas, chosen by id and filled with parameters. */
import { BUILDERS, type Builder } from './templates/builders';
import { MANIFEST, type TemplateManifestEntry } from './templates/manifest';

export interface TemplateRegistry {
  manifest: TemplateManifestEntry[];
  build: Record<string, (parameters?: unknown) => ReturnType<Builder>>;
}

/** The id comes from an AI: a name that every object inherits must find nothing. */
const build: TemplateRegistry['build'] = Object.create(null);
for (const [id, builder] of Object.entries(BUILDERS)) {
  build[id] = parameters => builder((parameters || {}) as Parameters<Builder>[0]);
}

window.YC_TEMPLATES = { manifest: MANIFEST, build };
