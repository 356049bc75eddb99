/*
 * Supplies the Spanish privacy charter as plain data: an array of seven numbered sections, each
 * holding entries with a title and a content. The import is type-only, so it vanishes at compile
 * time and the module does nothing at run time but build this constant. Names in double braces,
 * such as {{site}} or {{privacyMail}}, are ordinary characters here and stay in the text until a
 * consumer replaces them. They occur in entry titles, in contents and in the nested cookie texts,
 * so a replacement has to reach each of those levels. Section numbers are typed into the titles
 * and do not follow from array position.
 */
import type {LegalSection} from '../legalText'

/**
 * Sections 2 to 6 hold one entry with an empty title, so the section heading stands alone; only
 * 7.3 has an array of subTitle and subContent pairs as content. Keep the order in section 1: 1.2
 * and 1.3 say "el mismo tiempo" and lean on the periods in 1.1, two years from the last connection
 * or three months from deletion. An account deleted in March is thus covered until June. Within
 * 1.2, verification selfies (one month) and reports (three years) are exceptions. Text 7.4 sends
 * readers to section 5 by number, so renumbering means editing that sentence too.
 */
export const text: LegalSection[] = [
  {
    title: '1. Los datos que usted declara y que recogemos',
    data: [
      {
        title:
          '1.1 Cuando crea una cuenta en {{site}} o en la aplicación, recogemos estos datos, que conservamos dos (2) años desde su última conexión o tres (3) meses desde que elimina la cuenta:',
        content:
          'Su sexo, nombre, fecha de nacimiento, país y ciudad, su correo electrónico o su número de teléfono, y su contraseña o el identificador de su cuenta de Google, Apple o Facebook. Sin ellos no puede abrirse una cuenta en {{site}}.',
      },
      {
        title:
          '1.2 Cuando completa su perfil y usa {{site}}, recogemos estos datos, que conservamos durante el mismo tiempo:',
        content:
          'Sus fotos, estado civil, hijos, estudios, profesión, aspecto, gustos, proyectos, textos y criterios de búsqueda; sus invitaciones, visitas, mensajes, mensajes de voz y fotos efímeras; y, si lo autoriza, la posición de su teléfono. Los facilita libremente en los formularios de {{site}} y de la aplicación, aunque puede exigirse una foto. Las conversaciones se cifran durante su transporte y se guardan en nuestros servidores; no están cifradas de extremo a extremo. La aplicación no graba las llamadas. Un selfi de verificación se conserva un (1) mes, y las denuncias y solicitudes de ayuda, tres (3) años.',
      },
      {
        title:
          '1.3 Cuando se registra o modifica su perfil en {{site}}, puede declarar estos datos sensibles, que conservamos durante el mismo tiempo:',
        content:
          'Su origen, sus creencias y su práctica religiosa. Solo los tratamos con su consentimiento previo y explícito, para mostrarlos en su perfil y proponerle miembros. Como recuerdan nuestros formularios, puede consultarlos, corregirlos, suprimirlos y retirar su consentimiento escribiendo a {{privacyMail}}.',
      },
      {
        title:
          '1.4 Conservamos sus datos de conexión a {{site}} durante un (1) año, y las estadísticas de uso durante veinticinco (25) meses.',
        content:
          'Son su dirección IP, el modelo, el sistema, el idioma y los identificadores de su dispositivo, las pantallas que abre y los informes de fallos. Al registrarse o conectarse en {{site}} o en la aplicación, su dirección IP nos indica también su país y si usa una VPN. No sirve para seguir sus desplazamientos.',
      },
      {
        title:
          '1.5 Cuando compra en {{site}} o en la aplicación, conservamos estos datos durante diez (10) años para nuestra contabilidad:',
        content:
          'Las facturas y los recibos de las tiendas, así como el producto, el importe, la fecha y la hora de cada transacción.',
      },
      {
        title:
          '1.6 Cuando paga con tarjeta en {{site}} o en la aplicación, conservamos un identificador de la tarjeta hasta un (1) año después del fin de su suscripción.',
        content:
          'Usted introduce su tarjeta en un formulario de nuestro proveedor de pagos, Stripe, el único que recibe su número completo y su código de seguridad. El identificador sirve para las renovaciones y los reembolsos. Si paga a través del App Store o de Google Play, no recibimos ningún dato de su tarjeta.',
      },
    ],
  },
  {
    title: '2. Qué hacemos con sus datos',
    data: [
      {
        title: '',
        content:
          'Los usamos para prestar {{site}} y la aplicación, como exige nuestro contrato: gestionar su cuenta, mostrar su perfil, proponerle miembros, transmitir sus mensajes y llamadas y tramitar sus compras. Por nuestro interés legítimo, los usamos para moderar contenidos, combatir los perfiles falsos, atender sus solicitudes, corregir fallos, comparar variantes de una pantalla o de una oferta y medir nuestra audiencia y nuestra publicidad. Con su consentimiento, usamos su posición, verificamos su rostro y le enviamos notificaciones y ofertas. Conservamos además lo que la ley nos obliga a conservar. El servicio está prohibido a los menores de dieciocho (18) años.',
      },
    ],
  },
  {
    title: '3. Quién recibe sus datos',
    data: [
      {
        title: '',
        content:
          'No vendemos sus datos. Los demás miembros de {{site}} y los de nuestra otra edición ven su perfil y lo que usted les envía; durante una llamada, los dos teléfonos intercambian sus direcciones IP. La moderación, atención al cliente y los técnicos ven lo que su tarea requiere. Nuestros proveedores reciben lo necesario para su función: {{hostName}} para el alojamiento; quienes envían nuestros correos y SMS; Apple, Google y Stripe para los pagos; Apple, Google o Facebook si accede a través de ellos; Google Firebase y Batch para las notificaciones, las estadísticas y los informes de fallos, con su número de miembro y datos de su cuenta como su nombre, su fecha de nacimiento, su sexo, su país y sus compras; Adjust para vincular su registro y sus compras con un anuncio, con su número de miembro, su sexo y los importes; el servicio que aloja nuestros vídeos de consejos para mostrarlos; y el servicio de GIF para las palabras que busca. Google puede usar sus estadísticas con fines publicitarios, salvo que usted haya rechazado el seguimiento en un iPhone. Algunos tratan datos fuera de la Unión Europea, en virtud de una decisión de adecuación o de las cláusulas contractuales tipo de la Comisión Europea. Las autoridades reciben datos cuando la ley lo exige.',
      },
    ],
  },
  {
    title: '4. El responsable del tratamiento',
    data: [{title: '', content: 'El responsable del tratamiento de sus datos es {{name}}, {{street}}, {{town}}.'}],
  },
  {
    title: '5. Sus derechos de oposición, acceso, rectificación y supresión',
    data: [
      {
        title: '',
        content:
          'Conforme al Reglamento (UE) 2016/679 y a la ley francesa de protección de datos de 6 de enero de 1978, puede consultar sus datos, corregirlos, hacer que se borren, recibirlos en un formato reutilizable, limitar su uso u oponerse a él, retirar un consentimiento y dejar instrucciones para después de su fallecimiento. Escriba a {{privacyMail}} o a {{name}}, {{street}}, {{town}}, acreditando su identidad, por ejemplo desde la dirección de su cuenta. Respondemos en un (1) mes, o le explicamos por qué necesitamos hasta dos (2) más. También puede reclamar ante la CNIL o ante la autoridad de protección de datos de su país.',
      },
    ],
  },
  {
    title: '6. La seguridad de su contraseña',
    data: [
      {
        title: '',
        content:
          'Elija una contraseña larga, que no use en ningún otro sitio, con mayúsculas, minúsculas, cifras y signos, sin su nombre ni su fecha de nacimiento. No se la dé a nadie: nosotros nunca la pedimos. Cierre la sesión en un teléfono compartido y cambie de contraseña ante la menor duda.',
      },
    ],
  },
  {
    title: '7. Las cookies',
    data: [
      {
        title: '7.1. ¿Qué es una cookie?',
        content:
          'Es un pequeño archivo que {{site}} deja en su navegador para recordar su sesión, sus elecciones y cómo ha llegado. Contiene un identificador, pero no su nombre ni su perfil. La aplicación, por su parte, guarda su sesión y sus preferencias en su teléfono, y sus herramientas de medición usan identificadores del dispositivo.',
      },
      {
        title: '7.2. ¿Cuánto tiempo se conservan las cookies?',
        content: 'Una cookie permanece en su dispositivo trece (13) meses como máximo.',
      },
      {
        title: '7.3. Las cookies que se instalan al navegar por nuestro sitio',
        content: [
          {
            subTitle: '7.3.1. Nuestras propias cookies',
            subContent:
              'Servicio y tipo de cookie, función y datos recogidos, duración: .{{domain}}, cookie de acceso, le conecta automáticamente, 13 meses; .{{domain}}, cookie de consentimiento, recuerda que aceptó la política de cookies, 6 meses; .{{domain}}, cookie de sesión, hace funcionar el sitio, lo que dure la visita; .{{domain}}, cookie de campaña, recuerda el anuncio que le trajo, 30 días; .{{domain}}, cookie de perfil, recuerda la comprobación de los datos de su perfil, 30 días.',
          },
          {
            subTitle: '7.3.2. Las cookies de terceros',
            subContent:
              'Servicio y tipo de cookie, función y datos recogidos, duración: .facebook.com, cookies de sesión y de seguridad, permiten acceder con Facebook, desde lo que dure la visita hasta 13 meses. Servicio y tipo de cookie, función y datos recogidos, duración, solicitud de consentimiento: Google, cookie de audiencia, cuenta las visitas y las páginas vistas, 13 meses, sí; redes publicitarias, cookies de campaña, vinculan un registro con un anuncio, 13 meses, sí.',
          },
        ],
      },
      {
        title: '7.4. ¿Cómo rechazar las cookies?',
        content:
          'Los ajustes de privacidad de Chrome, Safari, Firefox y Edge permiten bloquear o borrar las cookies, y algunos, enviar una solicitud de "No rastrear". Sin su cookie de sesión, {{site}} no puede mantenerle conectado. En un iPhone puede rechazar el seguimiento publicitario cuando la aplicación se lo pregunte; en Android puede eliminar su identificador publicitario en los ajustes del teléfono. Ninguna de las dos cosas detiene las estadísticas de la aplicación, a las que puede oponerse como indica la sección 5.',
      },
    ],
  },
]
