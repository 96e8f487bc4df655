/**
 * Lets TypeScript accept imports of the language packs, which become untyped.
 */
declare module "tinymce-i18n/langs6/*.js";
