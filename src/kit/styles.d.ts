/** A style sheet as text: `import css from './one.css' with { type: 'text' }` */
declare module '*.css' {
  const text: string;
  export default text;
}
