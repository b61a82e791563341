/** `YC_TEMPLATES`: ready scenes for the drawing canvas, chosen by id and filled with parameters. */
import type { Template, TemplateEntry } from './templates/template';
import { TEMPLATES } from './templates/templates';

export interface TemplateRegistry {
  manifest: TemplateEntry[];
  build: Record<string, Template['build']>;
}

/** The id comes from an AI: a name that every object inherits must find nothing. */
const build: TemplateRegistry['build'] = Object.create(null);
for (const template of TEMPLATES) build[template.id] = template.build;

window.YC_TEMPLATES = { manifest: TEMPLATES.map(({ build: _build, ...entry }) => entry), build };
